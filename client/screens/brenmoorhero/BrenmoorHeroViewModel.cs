namespace Corvel.UI.BrenmoorHero;

/// <summary>Where the whole roster stands, what its next level costs, and what that adds to the best five.</summary>
public sealed class BrenmoorHeroViewModel(IBrenmoorHeroManager track, PlayerModel player, ICharacterUpgradeProvider heroes) : IViewModel
{
    public int CurrentHeroLevel => track.GetCurrentBrenmoorHeroLevel();

    public LevelUpValidationResult AvailabilityState => track.GetLevelUpAvailabilityState();

    public bool HasNextLevel => AvailabilityState != LevelUpValidationResult.AlreadyMaxBrenmoorHeroLevel;

    public bool CanLevelUp => AvailabilityState == LevelUpValidationResult.Ok;

    public int NextHeroLevel => CurrentHeroLevel + 1;

    public IReadOnlyList<ItemAmountDefinition> LevelUpCosts => HasNextLevel ? track.GetNextLevelUpCost() : [];

    public IEnumerable<LevelUpCostViewModel> Prices =>
        LevelUpCosts.Select(cost => new LevelUpCostViewModel(cost.DefinitionId, cost.AbsAmount, player.MainInventory.GetAmountWithDefinitionId(cost.DefinitionId)));

    /// <summary>The best first.</summary>
    public IReadOnlyList<ICharacterItem> TheTop5 => GamingTableModel.GetTop5(player.MainInventory);

    public FixedPoint Attack => Sum(hero => hero.MaxAttack);

    public FixedPoint Health => Sum(hero => hero.MaxHealth);

    public FixedPoint NextAttack => HasNextLevel ? Sum(hero => heroes.GetTotalAttack(heroes.GetDefinition(hero.DefinitionId), hero.NextLevel, hero.Rarity) + hero.EquipmentTotalAttack) : Attack;

    public FixedPoint NextHealth => HasNextLevel ? Sum(hero => heroes.GetTotalHealth(heroes.GetDefinition(hero.DefinitionId), hero.NextLevel, hero.Rarity) + hero.EquipmentTotalHealth) : Health;

    FixedPoint Sum(Func<InventoryItem, FixedPoint> value) => TheTop5.Cast<InventoryItem>().Aggregate(new FixedPoint(0), (sum, hero) => sum + value(hero));
}
