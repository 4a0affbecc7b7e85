namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The record by which players find a club.</summary>
public sealed class ClubDiscoverable : GuildDiscoverableBase, IViewModel
{
    public string Badge { get; set; } = "";

    /// <summary>The story chapter from which on players may join.</summary>
    public int RequiredLevel { get; set; }

    public long TimeCreated { get; set; }

    public long TimeUpdated { get; set; }

    /// <summary>The language of name and description.</summary>
    public CorvelLanguageCode LanguageCode { get; set; } = CorvelLanguageCode.en_US;

    [JsonProperty]
    public List<ClubDiscoverableMemberInfo> Members { get; private set; } = [];

    [JsonIgnore]
    public TextWithLocale NameWithLocale => new(Name, LanguageCode);

    [JsonIgnore]
    public TextWithLocale DescriptionWithLocale => new(Description, LanguageCode);

    [JsonIgnore]
    public int ActiveMembers => Members.Count(member => member.IsActive);

    public override void Create(Guid guildId, IGuildSharedModel guild)
    {
        base.Create(guildId, guild);
        var club = (ClubSharedModel)guild;
        Badge = club.Badge;
        RequiredLevel = club.RequiredLevel;
        TimeCreated = club.CreationTimestamp;
        TimeUpdated = club.LastAnalyticUpdateTimestamp;
        LanguageCode = club.LanguageCode;
        Members = [.. club.Members.Select(member => new ClubDiscoverableMemberInfo(member.PublicId, member.Role, member.IsActive))];
    }
}
