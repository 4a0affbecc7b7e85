namespace Corvel.Model.Gacha;

/// <summary>What the game remembers of a player's pulls.</summary>
public interface IGachaModel
{
    int GetAmountOfMissedPulls(string lootDropId);

    void SetOrAddMissedPulls(string lootDropId, int amount);
}
