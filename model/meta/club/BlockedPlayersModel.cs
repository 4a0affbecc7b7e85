namespace Corvel.Model.Club;

using Orlend.Sdk.ModelFramework;

/// <summary>Whose messages the player does not want to read.</summary>
public sealed class BlockedPlayersModel : Model
{
    public List<Guid> BlockedPlayers { get; set; } = [];

    public bool IsPlayerBlocked(Guid playerId) => BlockedPlayers.Contains(playerId);

    public void AddPlayerToBlockedPlayers(Guid playerId)
    {
        playerId.ThrowIfEmpty(nameof(playerId));
        if (!IsPlayerBlocked(playerId)) BlockedPlayers.Add(playerId);
    }

    public void RemovePlayerFromBlockedPlayers(Guid playerId)
    {
        playerId.ThrowIfEmpty(nameof(playerId));
        BlockedPlayers.Remove(playerId);
    }
}
