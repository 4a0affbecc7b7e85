namespace Corvel.Service;

/// <summary>What outlives a service that is closed: its players, what they share, and what they say about themselves.</summary>
public sealed class ServiceMemory
{
    /// <summary>In the order in which they first came, which their ids follow.</summary>
    public List<Player> Players { get; init; } = [];
    /// <summary>Whose game a device gets, by its token.</summary>
    public Dictionary<string, Guid> Devices { get; init; } = [];

    /// <summary>Whose game belongs to a player of the games platform.</summary>
    public Dictionary<string, Guid> PlatformPlayers { get; init; } = [];
    public List<SharedThing> Shared { get; init; } = [];
    public List<Record> Records { get; init; } = [];
    public Dictionary<string, Dictionary<string, int>> Leaderboards { get; init; } = [];

    public sealed record Player(byte[] DeviceToken, Guid Wallet, Dictionary<string, byte[]> Models, List<byte[]> Inbox);

    /// <param name="Model">None for a channel, on which there are only messages.</param>
    public sealed record SharedThing(Guid Id, long Sequence, byte[]? Model, List<Message> Messages);

    public sealed record Message(long Sequence, Guid SenderId, byte[] Payload);

    public sealed record Record(string Type, string Id, byte[] Content);
}
