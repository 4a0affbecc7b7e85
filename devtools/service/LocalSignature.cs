namespace Corvel.DevTools;

using System.Security.Cryptography;
using System.Text;

/// <summary>
/// By which a game service of this machine knows who somebody is on the platform of <see cref="LocalPlatformSdk"/>: a name alone
/// could be anybody's. Whoever builds the game can sign, and no release contains this.
/// </summary>
public static class LocalSignature
{
    const char Separator = ':';

    static readonly byte[] Key = "for those who build the game"u8.ToArray();

    /// <summary>It travels in a cookie, which takes few signs.</summary>
    public static string Sign(string playerId) => Uri.EscapeDataString(playerId) + Separator + Convert.ToHexStringLower(HMACSHA256.HashData(Key, Encoding.UTF8.GetBytes(playerId)));

    /// <summary>Whose it is; none when nobody has signed it.</summary>
    public static string? Read(string signed) => signed.Split(Separator) is [var escaped, _] && Uri.UnescapeDataString(escaped) is var playerId && signed == Sign(playerId) ? playerId : null;
}
