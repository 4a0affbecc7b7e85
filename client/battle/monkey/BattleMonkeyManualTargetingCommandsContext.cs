namespace Corvel.Battle;

/// <summary>Offers the targets of the ability that is waiting for one.</summary>
public sealed class BattleMonkeyManualTargetingCommandsContext : BattleMonkeyCommandsContext
{
    [Setting] ManualTargetingController _manualTargetingController = null!;

    protected override void FillCommands(IReadOnlyBattleModel battleModel, List<IClientCommand> commands)
    {
        if (!ManualTargetingEnabled) return;
        commands.Add(new CancelManualTargetSelectionClientCommand());
        switch (_manualTargetingController.CurrentTargetingType)
        {
            case ManualSelectorType.Enemy:
                commands.AddRange(_manualTargetingController.ValidEnemyTargets!.Select(enemy => new ManuallySelectEnemyClientCommand(enemy.LocalId)));
                break;
            case ManualSelectorType.Gem:
                commands.AddRange(_manualTargetingController.ValidGridTargets!.Select(cell => new ManuallySelectGemClientCommand(cell)));
                break;
        }
    }
}
