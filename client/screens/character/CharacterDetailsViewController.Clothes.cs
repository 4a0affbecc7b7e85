namespace Corvel.UI.Character;

public sealed partial class CharacterDetailsViewController
{
    public Task OnChangeHead(ChangeEquipmentHeadClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Head);

    public Task OnChangeTorso(ChangeEquipmentTorsoClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Torso);

    public Task OnChangeHands(ChangeEquipmentHandsClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Hands);

    public Task OnChangeLegs(ChangeEquipmentLegsClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Legs);

    /// <summary>What is worn there, or the wardrobe for an empty place.</summary>
    async Task OpenEquipmentSlotPopupAsync(EquipmentSlot slot)
    {
        if (!Player.IsFeatureUnlocked(FeatureUnlock.Equipment))
        {
            ShowFeatureUnlockDescription(new(nameof(FeatureUnlock.Equipment)));
            return;
        }
        if (!_cycleCharacterBlockers.Add(nameof(OpenEquipmentSlotPopupAsync))) return;
        try
        {
            var character = _characterCarousel!.Current;
            if (character.GetEquipmentAtSlot(slot) is { } worn) await OpenInjectedAsync("EquipmentDetails", new ItemDetailsViewModel(worn, character));
            else await OpenInjectedAsync("EquipmentSelection", new EquipmentSelectionViewModel(slot, _inventory, character));
        }
        finally
        {
            _cycleCharacterBlockers.Remove(nameof(OpenEquipmentSlotPopupAsync));
            if (IsAlive) Bind();
        }
    }

    Task OpenInjectedAsync(string popupName, IViewModel viewModel)
    {
        IocContainer.Inject(viewModel);
        return OpenPopupAsync(popupName, viewModel);
    }
}
