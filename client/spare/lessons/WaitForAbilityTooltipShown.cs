namespace Corvel.Tutorial;

/// <summary>Waits until the player holds a finger on somebody to learn what they can do; without an id, on anybody.</summary>
public sealed class WaitForAbilityTooltipShown : BattleCommandStep
{
    protected override string? FindObstacle() => Battle is { } battle
        ? Param1.Length == 0 || battle.BattleTeam.Models.Any(hero => hero.Id == Param1) || battle.EnemyGrid.Models.Any(enemy => enemy.Id == Param1) ? null : $"{Param1} is not there"
        : "there is no fight";

    protected override bool IsExpected(IClientCommand command) => command is ShowAbilityTooltipClientCommand shown && (Param1.Length == 0 || IdOf(shown) == Param1);

    /// <summary>The tooltip is the answer to a finger that stays.</summary>
    protected override bool LeadsThere(IClientCommand command) =>
        base.LeadsThere(command) || command is BattleCharacterHeldClientCommand or BattleEnemyHeldClientCommand or HideAbilityTooltipClientCommand;

    string? IdOf(ShowAbilityTooltipClientCommand shown) => shown.EntityIsCharacter
        ? Battle!.BattleTeam.Models.FirstOrDefault(hero => hero.LocalId == shown.EntityLocalId)?.Id
        : Battle!.EnemyGrid.Models.FirstOrDefault(enemy => enemy.LocalId == shown.EntityLocalId)?.Id;
}
