namespace Corvel.Model.Battle;

/// <summary>The enemy of a battle that grows with the damage it takes.</summary>
public interface IEnrageModel
{
    /// <summary>Prepares the enemy for a team of this average level.</summary>
    void Init(int battleTeamLevel);
}
