namespace Corvel.Model.Battle.GameMode;

/// <summary>Draws a mode's conclusions from a battle that is over.</summary>
public interface ICompleteBattle
{
    void CompleteBattle();
}
