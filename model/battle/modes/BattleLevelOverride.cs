namespace Corvel.Model.Battle;

/// <summary>Another battle level in place of the mission's own, by its id or as a whole.</summary>
public sealed class BattleLevelOverride
{
    public string? BattleLevelId { get; init; }

    public BattleLevelDefinition? BattleLevel { get; init; }

    public BattleLevelDefinition GetOverrideBattleLevel(IBattleDataProvider battleData) =>
        BattleLevel ?? battleData.GetBattleLevelDefinition(BattleLevelId!);
}
