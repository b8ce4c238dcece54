/*
 * Keeps the player's pets in a list of reusable places and refills it whenever the server answers.
 * requestPets sends the question, onPets checks the answer, changeItemData writes it into the
 * places, and then the waiting callback runs. The models of the tabs are parts of this one, and
 * their "PetsChanged" leads to a new request. Lookups return the live places, which may hold
 * another pet after the next answer.
 */
#include "modules/pet/PetModel.h"

#include "server/MessageTypes.h"

namespace game {

void PetModel::initialize() {
    addService("getPetInfo", PetCmd::GET_PET_INFO, &PetModel::onPets);
    for (const Ref<Model>& part : std::initializer_list<Ref<Model>>{petShopModel, petInfoModel, petEvolutionModel,
                                                                    petSkillModel, petEquipModel}) {
        addPart(part);
        part->addEventListener("PetsChanged", this, [this] { requestPets(); });
    }
}

void PetModel::requestPets(Callback<> onList) {
    const Value question = Value::dictionary({{"a1", "1"}});
    // Queued before the request goes out, so that the callback is there when the answer comes.
    if (onList)
        _awaited.emplace_back(question, std::move(onList));
    request("getPetInfo", question);
}

void PetModel::onPets(const Value& list, const Value& sent) {
    // The questions all have the same content, so the oldest waiting callback is the one found.
    const auto awaited = std::ranges::find(_awaited, sent, &std::pair<Value, Callback<>>::first);
    Callback<> onList;
    if (awaited != _awaited.end()) {
        onList = std::move(awaited->second);
        // Taken out before it is called, since a callback that asks again would change the vector.
        // A failed answer uses up its callback too, without calling it.
        _awaited.erase(awaited);
    }
    if (list.isNull())
        return;
    if (!isAgreed(list, Success::AnyValue))
        return fail("getPetInfo", sent);
    changeItemData(list);
    onList();
}

void PetModel::changeItemData(const Value& list) {
    const auto place = [this](int index) { return allItemCollection->get(index).as<PetInfoData>(); };
    for (int i = 0; i < allItemCollection->length(); ++i)
        if (place(i)->pid != 0) {
            place(i)->clear();
            allItemCollection->updateItemAt(i);
        }
    // Rounded up to whole pages, and at least one: 0 entries need 25 places, 26 need 50. There is
    // then a place for every entry, listed or not.
    const int pages = std::max(1, (static_cast<int>(list.size()) + PAGE - 1) / PAGE);
    while (allItemCollection->length() < pages * PAGE)
        allItemCollection->push(make<PetInfoData>());

    selectedPetIndex = 0;
    int next = 0;
    for (std::size_t i = 0; i < list.size(); ++i) {
        const Ref<PetInfoData> pet = PetInfoData::read(list[i]);
        if (!pet || !isListed(*pet))
            continue;
        // next is the place this pet is about to get, not its number in the answer: if the second
        // of three entries is left out and the third goes into battle, the index is 1. With none
        // in battle it stays 0.
        if (pet->is_on)
            selectedPetIndex = next;
        place(next)->copy(*pet);
        allItemCollection->updateItemAt(next++);
    }
    dispatchEventWith("InitPetInfo");
}

bool PetModel::isListed(const PetInfoData& pet) const {
    return pet.is_pet || (open_type == Listed::PetsAndElixirs && pet.num != 0);
}

template <class Condition>
Ref<PetInfoData> PetModel::firstPlace(Condition condition) const {
    for (const Value& item : allItemCollection->items())
        if (auto place = item.as<PetInfoData>(); condition(*place))
            return place;
    return nullptr;
}

Ref<PetInfoData> PetModel::firstPet() const {
    return firstPlace([](const PetInfoData& place) { return place.is_pet; });
}

Ref<PetInfoData> PetModel::find(const PetInfoData& pet) const {
    return firstPlace([&](const PetInfoData& place) { return place.isSame(pet); });
}

Ref<PetInfoData> PetModel::findPet(std::int32_t id) const {
    // Elixirs have id 0, hence the check of is_pet.
    return firstPlace([id](const PetInfoData& place) { return place.is_pet && place.id == id; });
}

void PetModel::setMarked(const PetInfoData& pet, bool isMarked) {
    const Ref<PetInfoData> place = find(pet);
    if (!place)
        return;
    place->is_select = isMarked ? 1 : 0;
    allItemCollection->updateItem(place);
}

void PetModel::lend(const PetInfoData& pet, int count) {
    const Ref<PetInfoData> place = find(pet);
    if (!place)
        return;
    if (place->is_pet)
        place->is_black = count > 0 ? 1 : 0;
    else
        place->is_black = (place->num -= count) <= 0 ? 1 : 0;
    allItemCollection->updateItem(place);
}

}
