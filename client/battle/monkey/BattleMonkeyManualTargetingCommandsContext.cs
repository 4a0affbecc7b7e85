namespace Corvel.Battle;

/// <summary>Offers the targets of the ability that is waiting for one. Once somebody has chosen, nothing is left to do until the next frame.</summary>
public sealed class BattleMonkeyManualTargetingCommandsContext : BattleMonkeyCommandsContext
{
    [Setting] ManualTargetingController _manualTargetingController = null!;

    protected override void FillCommands(IReadOnlyBattleModel battleModel, List<IClientCommand> commands)
    {
        if (!ManualTargetingEnabled) return;
        IEnumerable<IClientCommand>? targets = _manualTargetingController.CurrentTargetingType switch
        {
            ManualSelectorType.Enemy => _manualTargetingController.ValidEnemyTargets?.Select(enemy => new ManuallySelectEnemyClientCommand(enemy.LocalId)),
            ManualSelectorType.Gem => _manualTargetingController.ValidGridTargets?.Select(cell => new ManuallySelectGemClientCommand(cell)),
            _ => [],
        };
        if (targets is not null) commands.AddRange([new CancelManualTargetSelectionClientCommand(), .. targets]);
    }
}
