namespace Corvel.Model.Battle;

static class BattleModelRefExtensions
{
    /// <summary>The battle that the command refers to, ready to be played.</summary>
    public static IReadWriteBattleModel GetValid(this ModelRef<IReadWriteBattleModel>? reference)
    {
        var battle = reference?.Ref;
        battle.ThrowIfNull(nameof(reference.Ref));
        battle.ThrowIfInvalid();
        return battle;
    }

    public static bool IsTimeUp(this IReadOnlyBattleModel battle, long time) => battle.BattleTimer?.TimeExpired(time) ?? false;
}
