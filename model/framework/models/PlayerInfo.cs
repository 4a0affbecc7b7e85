namespace Orlend.Sdk.ModelFramework;

using System.Buffers.Binary;
using System.Text;
using Newtonsoft.Json;

/// <summary>What customer support needs to find a player: a short token that can be read out over the phone.</summary>
public sealed class PlayerInfo
{
    // No vowels, so that no token spells a word.
    public const string TokenCharacters = "bcdfghjklmnpqrstvwxyz0123456789";
    public const int TokenLength = 8;
    public const int TokenSegmentLength = 4;
    public const string LocatorTokenSupportFieldName = "PlayerToken";

    [JsonProperty]
    public string? LocatorToken { get; private set; }

    public PlayerInfo() => CreateTokenIfMissing();

    [JsonConstructor]
    public PlayerInfo(string? locatorToken)
    {
        LocatorToken = locatorToken;
        CreateTokenIfMissing();
    }

    void CreateTokenIfMissing()
    {
        if (!string.IsNullOrEmpty(LocatorToken)) return;
        var bytes = Guid.NewGuid().ToByteArray();
        var random = new RandomModel(
            BinaryPrimitives.ReadInt64LittleEndian(bytes) ^ BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(8)));
        var token = new StringBuilder();
        for (var position = 0; position < TokenLength; position++)
        {
            if (position > 0 && position % TokenSegmentLength == 0) token.Append('-');
            token.Append(TokenCharacters[random.Next(TokenCharacters.Length)]);
        }
        LocatorToken = token.ToString();
    }
}
