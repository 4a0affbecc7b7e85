namespace Corvel.Model;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>The public profile by which other players find and know the player.</summary>
public sealed class PlayerDiscoverable : ICacheableDiscoverable
{
    public PlayerDiscoverable()
    {
    }

    public PlayerDiscoverable(
        Guid publicId,
        string? lumoraId,
        string name,
        string? playerHandle,
        CorvelLanguageCode languageCode,
        string? avatar,
        string storyProgress,
        string teamPower,
        List<PlayerDiscoverableCharacter> team)
    {
        PublicId = publicId;
        LumoraId = lumoraId;
        Name = name;
        PlayerHandle = playerHandle;
        LanguageCode = languageCode;
        Avatar = avatar;
        StoryProgress = storyProgress;
        TeamPower = teamPower;
        Team = team;
    }

    public Guid PublicId { get; set; }

    public string? LumoraId { get; set; }

    public string Name { get; set; } = null!;

    public string? PlayerHandle { get; set; }

    /// <summary>The language of name and handle.</summary>
    public CorvelLanguageCode LanguageCode { get; set; }

    public string? Avatar { get; set; }

    public string? StoryProgress { get; set; }

    public string? TeamPower { get; set; }

    public List<PlayerDiscoverableCharacter>? Team { get; set; }

    [JsonIgnore]
    public Guid Id => PublicId;

    /// <summary>The average level, halves to the even neighbour.</summary>
    [JsonIgnore]
    public string TeamAvgLevel => Team.IsNullOrEmpty()
        ? "0"
        : Convert.ToUInt32(Team.Average(character => (double)character.Level)).ToString(CultureInfo.InvariantCulture);

    [JsonIgnore]
    public string DisplayName => string.IsNullOrEmpty(PlayerHandle) ? Name : PlayerHandle;

    [JsonIgnore]
    public TextWithLocale DisplayNameWithLocale => new(DisplayName, LanguageCode);

    [JsonIgnore]
    public TextWithLocale PlayerHandleWithLocale => new(PlayerHandle, LanguageCode);

    public void Update(string name, CorvelLanguageCode languageCode, string? avatar, string? playerHandle)
    {
        Name = name;
        LanguageCode = languageCode;
        Avatar = avatar;
        PlayerHandle = playerHandle;
    }

    public void UpdateStoryProgress(string storyProgress) => StoryProgress = storyProgress;

    public void UpdateTeamPower(string teamPower) => TeamPower = teamPower;

    public void UpdateTeam(List<PlayerDiscoverableCharacter> team) => Team = team;

    public override string ToString() =>
        $"<b>PlayerDiscoverable</b> PublicID:{PublicId} - LumoraId:{LumoraId} - PlayerHandle: {PlayerHandle} - Name:{Name}"
        + $" - Avatar:{Avatar} - StoryProgress:{StoryProgress} - TeamPower{TeamPower} - TeamAvgLevel{TeamAvgLevel} - Team:{Team}";
}
