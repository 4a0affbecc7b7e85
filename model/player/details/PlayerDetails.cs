namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using System.Buffers.Binary;
using System.Text;

/// <summary>Who the player is.</summary>
public sealed class PlayerDetails : Model, IEquatable<PlayerDetails>
{
    public const string TokenCharacters = "bcdfghjklmnpqrstvwxyz0123456789";
    public const int TokenLength = 8;
    public const int TokenSegmentLength = 4;

    /// <summary>Where the device keeps a copy of the token, to show it before the player is loaded.</summary>
    public const string PlayerTokenPrefsKey = "PlayerToken";

    const int HashSeed = 5647;
    const int HashFactor = 7559;

    public PlayerDetails()
    {
    }

    public PlayerDetails(string playerName, Guid playerId, string? playerHandle, int level, int experience) =>
        Initialize(playerName, playerId, playerHandle, level, experience);

    public Guid PlayerId { get; set; }

    /// <summary>Shown with support ids; also spreads what all players would else do at one moment.</summary>
    public ushort PlayerIdHash { get; set; }

    /// <summary>The player's id on the games platform.</summary>
    public string? LumoraId { get; set; }

    public string PlayerName { get; set; } = null!;

    public string? PlayerHandle { get; set; }

    public int Level { get; set; }

    public int Experience { get; set; }

    /// <summary>When the player began, in Unix milliseconds.</summary>
    public long PlayerStartTimeStamp { get; set; }

    /// <summary>What the player tells customer support, such as bc4d-x9zq.</summary>
    public string? PlayerToken { get; set; }

    public void Initialize(string playerName, Guid playerId, string? playerHandle, int level, int experience)
    {
        PlayerName = playerName;
        PlayerHandle = playerHandle;
        PlayerId = playerId;
        PlayerIdHash = GetStableGuidHashCode(playerId);
        Level = level;
        Experience = experience;
    }

    /// <summary>The same on every device, unlike the id's own hash code.</summary>
    public static ushort GetStableGuidHashCode(Guid id)
    {
        var hash = HashSeed;
        foreach (var part in id.ToByteArray())
            hash = unchecked(hash * HashFactor) ^ part;
        return unchecked((ushort)hash);
    }

    public void CreateTokenIfMissing(long time, Guid publicId)
    {
        if (!string.IsNullOrEmpty(PlayerToken)) return;
        ReadOnlySpan<byte> id = publicId.ToByteArray();
        var random = new RandomModel(
            time ^ BinaryPrimitives.ReadInt64LittleEndian(id) ^ BinaryPrimitives.ReadInt64LittleEndian(id[8..]));
        var token = new StringBuilder();
        for (var i = 0; i < TokenLength; i++)
        {
            if (i > 0 && i % TokenSegmentLength == 0) token.Append('-');
            token.Append(TokenCharacters[random.Next(TokenCharacters.Length)]);
        }
        PlayerToken = token.ToString();
    }

    public void UpdateDiscoverablePlayerHandle(string? playerHandle) => PlayerHandle = playerHandle;

    public void UpdateDiscoverableLumoraId(string? lumoraId) => LumoraId = lumoraId;

    public void UpdateDiscoverable(string playerName) => PlayerName = playerName;

    /// <summary>Whole hours by the clock of the device, not by the time of a command.</summary>
    public FixedPoint CalculateHoursSincePlayerStarted(TimeProvider clock) =>
        (clock.GetUtcNow().ToUnixTimeMilliseconds() - PlayerStartTimeStamp).MillisecondsToHours();

    public bool Equals(PlayerDetails? other) =>
        other is not null && PlayerId == other.PlayerId && PlayerName == other.PlayerName && PlayerHandle == other.PlayerHandle
        && PlayerIdHash == other.PlayerIdHash && Level == other.Level && Experience == other.Experience;

    public override bool Equals(object? obj) => Equals(obj as PlayerDetails);

    public override int GetHashCode() => HashCode.Combine(PlayerId, PlayerName, PlayerHandle, PlayerIdHash, Level, Experience);
}
