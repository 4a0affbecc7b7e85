namespace Corvel.Tutorial;

/// <summary>Waits until a certain hero uses what is charged.</summary>
public sealed class WaitForExecuteCharacterAbility : BattleCommandStep
{
    protected override string? FindObstacle() =>
        Battle?.BattleTeam.Models.Any(hero => hero.Id == Param1 && hero.IsFullMana) == true ? null : $"{Param1} is not ready";

    protected override bool IsExpected(IClientCommand command) =>
        command is ExecuteCharacterAbilityClientCommand execute && Battle!.BattleTeam.Models[execute.CharacterIndex].Id == Param1;

    /// <summary>Some abilities ask whom they are for, and may be called off there.</summary>
    protected override bool LeadsThere(IClientCommand command) =>
        base.LeadsThere(command) || command is BattleCharacterClickedClientCommand or TryActivateCharacterAbilityClientCommand or BattleEnemyClickedClientCommand
            or ManuallySelectEnemyClientCommand or ManuallySelectGemClientCommand or CancelManualTargetSelectionClientCommand;
}
