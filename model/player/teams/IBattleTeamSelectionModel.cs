namespace Corvel.Model;

/// <summary>The characters that the player sends into the battles of one mode.</summary>
public interface IBattleTeamSelectionModel : IModel
{
    IEnumerable<ICharacterItem> Characters { get; }

    /// <summary>False, with nothing changed, when the team is full or has the character already.</summary>
    bool AddItem(ModelRef<InventoryItem> item);

    void Clear();

    bool TryRemoveItem(InventoryItem item);

    /// <summary>Rounded; 0 for an empty team.</summary>
    int AverageTeamLevel { get; }

    long TeamPower { get; }
}
