namespace Corvel.Service;

using Corvel.DevTools;

/// <summary>
/// Knows whose game each device gets, and which game belongs to a player of the games platform. Both change only by a token that
/// the asking player was given, and that is good for one time.
/// </summary>
sealed class ServiceAccounts
{
    readonly Dictionary<string, ServicePlayer> devices = [], platform = [];
    readonly Dictionary<ServicePlayer, (Guid Token, string PlatformId)> offers = [];

    public ServicePlayer? FindByDevice(byte[] token) => devices.GetValueOrDefault(Convert.ToHexString(token));

    public void SetDevice(byte[] token, ServicePlayer player) => devices[Convert.ToHexString(token)] = player;

    /// <summary>An id that is free or the player's own belongs to their game from now on.</summary>
    /// <param name="signedId">An id alone proves nothing, or anybody could fetch a game by naming it.</param>
    /// <returns>False for an id that nobody has signed. For one of another player, a token with which that game can be had, and its public id.</returns>
    public (bool IsLinked, Guid RestoreToken, Guid Owner) Enable(ServicePlayer asking, string signedId)
    {
        if (LocalSignature.Read(signedId) is not { } id) return default;
        offers.Remove(asking);
        if (!platform.TryGetValue(id, out var owner) || owner == asking)
        {
            platform[id] = asking;
            return (true, Guid.Empty, Guid.Empty);
        }
        offers[asking] = (Guid.NewGuid(), id);
        return (true, offers[asking].Token, owner.PublicId);
    }

    /// <summary>The asking device gets the other game from now on.</summary>
    public bool Restore(ServicePlayer asking, Guid token, byte[] device)
    {
        if (Take(asking, token) is not { } id) return false;
        SetDevice(device, platform[id]);
        return true;
    }

    /// <summary>The platform's player belongs to the asking game from now on. The other one stays on its device.</summary>
    public bool Overwrite(ServicePlayer asking, Guid token)
    {
        if (Take(asking, token) is not { } id) return false;
        platform[id] = asking;
        return true;
    }

    public (Dictionary<string, Guid> Devices, Dictionary<string, Guid> Platform) Remember() =>
        (devices.ToDictionary(entry => entry.Key, entry => entry.Value.PublicId), platform.ToDictionary(entry => entry.Key, entry => entry.Value.PublicId));

    public void Recall(ServiceMemory memory, Func<Guid, ServicePlayer> find)
    {
        foreach (var (device, player) in memory.Devices) devices[device] = find(player);
        foreach (var (id, player) in memory.PlatformPlayers) platform[id] = find(player);
    }

    string? Take(ServicePlayer asking, Guid token) => offers.TryGetValue(asking, out var offer) && offer.Token == token && offers.Remove(asking) ? offer.PlatformId : null;
}
