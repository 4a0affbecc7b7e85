namespace Corvel.Model.Ged;

/// <summary>Keeps a character back until a date.</summary>
[ContentType("Releases", "Characters", "{ContentType}", true)]
public sealed class CharacterReleaseDefinition : IGameDataEntry
{
    public CharacterReleaseDefinition()
    {
    }

    public CharacterReleaseDefinition(string id, long releaseDate)
    {
        Id = id;
        ReleaseDate = releaseDate;
    }

    /// <summary>The id of the character.</summary>
    [Required]
    [StringValidation(@"^(\w+)(_\w+)?$")]
    public string Id { get; init; } = null!;

    /// <summary>The character is out once this moment has passed.</summary>
    [SerialNumberTimestamp]
    [NumberRange(1577829600000, 2524600800000)]
    public long ReleaseDate { get; init; }
}
