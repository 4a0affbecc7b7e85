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
            else await OpenWardrobeAsync(slot, character);
        }
        finally
        {
            _cycleCharacterBlockers.Remove(nameof(OpenEquipmentSlotPopupAsync));
            if (IsAlive) Bind();
        }
    }

    /// <summary>Whoever has put something on looks at the next empty place, as long as anything is left to wear.</summary>
    async Task OpenWardrobeAsync(EquipmentSlot slot, InventoryItem character)
    {
        for (EquipmentSelectionViewModel? wardrobe = new(slot, _inventory, character); wardrobe is not null; wardrobe = FindNextWardrobe(character))
            if (await OpenInjectedAsync("EquipmentSelection", wardrobe) is not InventoryItem || !IsAlive) return;
    }

    EquipmentSelectionViewModel? FindNextWardrobe(InventoryItem character) => Enum.GetValues<EquipmentSlot>()
        .Where(slot => slot != EquipmentSlot.None && character.GetEquipmentAtSlot(slot) is null)
        .Select(slot => new EquipmentSelectionViewModel(slot, _inventory, character))
        .FirstOrDefault(wardrobe => wardrobe.ItemsForSlot.Any(piece => piece.IsFreeGain));

    Task<object?> OpenInjectedAsync(string popupName, IViewModel viewModel)
    {
        IocContainer.Inject(viewModel);
        return OpenPopupAsync(popupName, viewModel);
    }
}
