namespace Corvel.Model.Club.Commands;

using Newtonsoft.Json;

/// <summary>The player no longer wants to read what somebody writes.</summary>
public sealed class AddToBlockedPlayersCommand : ModelCommand
{
    [JsonProperty] ModelRef<BlockedPlayersModel>? _blockedPlayers;
    [JsonProperty] Guid _blockedPlayerId;

    public AddToBlockedPlayersCommand() { }

    public AddToBlockedPlayersCommand(BlockedPlayersModel blockedPlayers, Guid blockedPlayerId)
    {
        blockedPlayerId.ThrowIfEmpty(nameof(blockedPlayerId));
        _blockedPlayers = blockedPlayers.ToRef();
        _blockedPlayerId = blockedPlayerId;
    }

    public override void Execute(ModelCommandContext context) => _blockedPlayers!.Ref!.AddPlayerToBlockedPlayers(_blockedPlayerId);
}

/// <summary>The player gives somebody another chance.</summary>
public sealed class RemoveFromBlockedPlayersCommand : ModelCommand
{
    [JsonProperty] ModelRef<BlockedPlayersModel>? _blockedPlayers;
    [JsonProperty] Guid _unblockedPlayerId;

    public RemoveFromBlockedPlayersCommand() { }

    public RemoveFromBlockedPlayersCommand(BlockedPlayersModel blockedPlayers, Guid unblockedPlayerId)
    {
        unblockedPlayerId.ThrowIfEmpty(nameof(unblockedPlayerId));
        _blockedPlayers = blockedPlayers.ToRef();
        _unblockedPlayerId = unblockedPlayerId;
    }

    public override void Execute(ModelCommandContext context) => _blockedPlayers!.Ref!.RemovePlayerFromBlockedPlayers(_unblockedPlayerId);
}
