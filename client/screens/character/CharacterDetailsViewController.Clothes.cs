namespace Corvel.UI.Character;

public sealed partial class CharacterDetailsViewController
{
    public void OnChangeHead(ChangeEquipmentHeadClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Head).Forget();

    public void OnChangeTorso(ChangeEquipmentTorsoClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Torso).Forget();

    public void OnChangeHands(ChangeEquipmentHandsClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Hands).Forget();

    public void OnChangeLegs(ChangeEquipmentLegsClientCommand command) => OpenEquipmentSlotPopupAsync(EquipmentSlot.Legs).Forget();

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
