namespace Corvel.UI.Character;

/// <summary>Leafs through heroes as they will be once they have come all the way.</summary>
public sealed class CharacterPreviewViewController : CorvelViewControllerBase
{
    const string CharacterIdKey = "CharacterId";

    [Inject] ICharacterUpgradeProvider _upgradeProvider = null!;

    Carousel<CharacterDefinition>? _characterCarousel;

    public override Task InitializeAsync()
    {
        _characterCarousel = FindCharacters();
        OverrideViewModel(CreateViewModel());
        return base.InitializeAsync();
    }

    public void OnSelectNextCharacter(SelectNextCharacterClientCommand command) => CycleCharacter(1);

    public void OnSelectPreviousCharacter(SelectPreviousCharacterClientCommand command) => CycleCharacter(-1);

    public void OnOpenAbilityDescription(OpenAbilityDescriptionCommand command) =>
        OpenPopup("AbilityDescriptionCharacterView", new AbilityPopupViewModel([command.Ability!]));

    void CycleCharacter(int offset)
    {
        _characterCarousel!.Cycle(offset);
        InitializeDataContext(CreateViewModel());
    }

    Carousel<CharacterDefinition> FindCharacters()
    {
        if (StateContext!.Routing?.Parameters?.TryGetValue(CharacterIdKey, out var ids) == true)
        {
            var known = ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Where(CharacterProvider.ContainsDefinition).ToList();
            if (known.Count > 0) return new(known.Select(_upgradeProvider.GetDefinition));
            RefuseLinkAsync().Forget();
            return new(CharacterProvider.Definitions);
        }
        return StateContext.Data switch
        {
            Carousel<CharacterDefinition> characters => characters,
            InventoryItem character => new([_upgradeProvider.GetDefinition(character.DefinitionId)]),
            CharacterDefinition character => new([character]),
            _ => throw new InvalidOperationException($"Attempted accessing {StateContext.State.Id} without valid character data"),
        };
    }

    CharacterPreviewViewModel CreateViewModel()
    {
        var character = _characterCarousel!.Current;
        var level = _upgradeProvider.GetMaxLevel(_upgradeProvider.GetMaxRarity(character.Tier));
        return new(
            character, _upgradeProvider,
            new AbilityViewHelper(Player.AbilityDefinitionProvider, Localization).GetDisplayedAbilitiesForCharacter(character.Id, level, didLevelUp: false),
            Player.MainInventory.CharacterCatalog.CharacterEntries.Contains(character.Id));
    }
}
