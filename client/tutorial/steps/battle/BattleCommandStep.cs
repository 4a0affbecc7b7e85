namespace Corvel.Tutorial;

/// <summary>Waits for something that the player does in a fight. When the fight is over, nobody can do it any more.</summary>
public abstract class BattleCommandStep : ExpectedCommandStep
{
    protected static IReadOnlyBattleModel? Battle => BattleStep.Battle;

    protected sealed override bool IsPast => BattleStep.IsOver;

    protected override bool LeadsThere(IClientCommand command) => FightBreak.Includes(command);
}
