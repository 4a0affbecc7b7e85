namespace Corvel.UI.Character;

/// <summary>One of the player's characters: what it can do, and what its next level brings and costs.</summary>
public sealed class CharacterDetailsViewModel(
    AbilityViewHelper abilityViewHelper, InventoryItem character, ICharacterUpgradeProvider characterProvider, InventoryItemCollection inventory, ILocalizationProvider texts) : IViewModel
{
    /// <summary>What can be looked at and done, each on a page of its own in assets/ui/heroes/pages.</summary>
    static readonly string[] Pages = ["Level", "Abilities", "Promote"];

    public string OpenPage { get; set; } = Pages[0];

    public IEnumerable<TabViewModel> Tabs => Pages.Select(page => new TabViewModel(page, $"CharacterDetails.{page}", IsOpen(page), CountNews(page)));

    public InventoryItem Character { get; } = character;

    public CharacterDefinition Definition { get; } = characterProvider.GetDefinition(character.DefinitionId);

    public IReadOnlyList<AbilityUnlockViewModel> Abilities { get; private set; } =
        abilityViewHelper.GetDisplayedAbilitiesForCharacter(character.DefinitionId, character.Level, didLevelUp: false);

    /// <summary>What it can do, and what it will do better from which level on.</summary>
    public IEnumerable<AbilityUnlockViewModel> AbilitiesAndNext => Abilities.Concat(abilityViewHelper.GetNextVersions(Character.DefinitionId, Character.Level));

    /// <summary>What more levels will bring besides numbers. Once everything is at its best, the ability that the hero is known for.</summary>
    public IEnumerable<AbilityUnlockViewModel> NextAbility =>
        AbilitiesAndNext.Where(ability => ability.IsLocked).OrderBy(ability => ability.Definition.Level).Concat(Abilities).Take(1).Select(ShowAsBetter);

    public bool IsOpen(string page) => page == OpenPage;

    public InventoryItem? GetWorn(string slot) => Character.GetEquipmentAtSlot(Enum.Parse<EquipmentSlot>(slot));

    public bool Wears(string slot) => GetWorn(slot) is not null;

    /// <summary>False at the end of all levels, where only a higher rarity leads on, and at the gaming table.</summary>
    public bool HasNextLevel => !Character.IsGamingTableLevelActive && Character.Level < characterProvider.GetMaxLevel(Character.Rarity) && NextLevel is not null;

    /// <summary>Once all heroes climb together, there is no level to pay for here: the button leads to where they do.</summary>
    public IBrenmoorHeroManager? LongRoad { get; init; }

    public bool CanLevelUp => HasNextLevel && (LongRoad is { IsOnBrenmoorHeroLevelUpTrack: true } || GetLevelUpCosts().All(cost => cost.IsAffordable));

    public string WhyNoLevelKey =>
        Character.IsGamingTableLevelActive ? "CharacterDetails.AtTable" : StandsBeforeLongRoad ? "BrenmoorHero.Ahead" : "CharacterDetails.HighestLevel";

    bool StandsBeforeLongRoad => LongRoad is { IsOnBrenmoorHeroLevelUpTrack: false, MinLevel: > 0 and var first } && Character.Level >= first;

    /// <summary>The present level where there is no next one.</summary>
    public int LevelAfter => HasNextLevel ? Character.NextLevel : Character.Level;

    public FixedPoint NextAttack => characterProvider.GetTotalAttack(Definition, LevelAfter, Character.Rarity) + Character.EquipmentTotalAttack;

    public FixedPoint NextHealth => characterProvider.GetTotalHealth(Definition, LevelAfter, Character.Rarity) + Character.EquipmentTotalHealth;

    public bool HasNextRarity => Character.Rarity < characterProvider.GetMaxRarity(Character.Tier);

    public bool ShowsPromotion => HasNextRarity && IsOpen("Promote");

    /// <summary>Somebody could make room.</summary>
    public bool CanRise => Character.CanCharacterBePromotedLazy(inventory, characterProvider);

    /// <summary>The same without a next star.</summary>
    public InventoryItem Promoted => Character.CreatePromotedCopy(1, characterProvider);

    /// <summary>Who has to leave for the next star.</summary>
    public IEnumerable<PromotionCostViewModel> WhoMakesRoom => HasNextRarity
        ? (characterProvider.GetRarityDefinition(Character.Rarity).RarityCost ?? []).Select(cost => new PromotionCostViewModel(cost, Definition) { Text = PromotionCostViewModel.Describe(cost, Definition, texts) })
        : [];

    public int HighestLevel => characterProvider.GetMaxLevel(Character.Rarity);

    public int HighestLevelAfterPromotion => characterProvider.GetMaxLevel(Promoted.Rarity);

    /// <summary>On the long road a star changes nothing about it.</summary>
    public bool TellsHighestLevel => !HasNextRarity || HighestLevelAfterPromotion > HighestLevel;

    public IEnumerable<LevelUpCostViewModel> GetLevelUpCosts() =>
        HasNextLevel ? NextLevel!.Cost.Select(cost => new LevelUpCostViewModel(cost.DefinitionId, cost.AbsAmount, inventory.GetAmountWithDefinitionId(cost.DefinitionId))) : [];

    /// <summary>Marks what the new level has brought.</summary>
    public void NotifyLevelUp() => UpdateAbilities(didLevelUp: true);

    public void NotifyReset() => UpdateAbilities(didLevelUp: false);

    void UpdateAbilities(bool didLevelUp) =>
        Abilities = abilityViewHelper.GetDisplayedAbilitiesForCharacter(Character.DefinitionId, Character.Level, didLevelUp);

    int CountNews(string page) => page == "Abilities" && !IsOpen(page) ? Abilities.Count(ability => ability.IsNews) : 0;

    /// <summary>With a lock, alone on its page, the next version of an ability would look like one that the hero still lacks.</summary>
    AbilityUnlockViewModel ShowAsBetter(AbilityUnlockViewModel ability) => ability is { IsLocked: true, Level: > 0 }
        ? ability with { IsLocked = false, Heading = texts.Get("Ability.Level.Next", ability.Definition.Level) }
        : ability;

    CharacterLevelDefinition? NextLevel => characterProvider.FindLevelDefinition(Character.NextLevel);
}

/// <summary>What a level costs of one item, beside what the player has.</summary>
public sealed record LevelUpCostViewModel(string DefinitionId, long Price, long Owned) : IViewModel
{
    public bool IsAffordable => Owned >= Price;

    public Color Color => new PriceItemViewModel(DefinitionId, Price, Owned).Color;
}
