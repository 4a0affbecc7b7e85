/*
 * Offers one activation command for each living hero with full mana, and none while a target is
 * being chosen by hand, since the choice has to be made first.
 */
namespace Corvel.Battle;

/// <summary>Offers the abilities that are charged.</summary>
public sealed class BattleMonkeyHudCommandsContext : BattleMonkeyCommandsContext
{
    protected override void FillCommands(IReadOnlyBattleModel battleModel, List<IClientCommand> commands)
    {
        if (ManualTargetingEnabled) return;
        foreach (var hero in battleModel.BattleTeam.Models)
            if (hero is { IsAlive: true, IsFullMana: true })
                commands.Add(new TryActivateCharacterAbilityClientCommand(hero.LocalId));
    }
}
