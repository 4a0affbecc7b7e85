namespace Corvel.Model.Battle;

/// <summary>Decides when a battle is over, and how. Null while it goes on.</summary>
public interface IBattleEndTest
{
    EndResult? TestIfTimeout(long currentTime);

    EndResult? TestIfEnded(int currentTurn);
}
