namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The record by which players find a club.</summary>
public sealed class ClubDiscoverable : GuildDiscoverableBase, IViewModel
{
    [JsonProperty]
    public List<ClubDiscoverableMemberInfo> Members { get; private set; } = [];

    [JsonIgnore]
    public int ActiveMembers => Members.Count(member => member.IsActive);

    public override void Create(Guid guildId, IGuildSharedModel guild)
    {
        base.Create(guildId, guild);
        Members = [.. ((ClubSharedModel)guild).Members
            .Select(member => new ClubDiscoverableMemberInfo(member.PublicId, member.Role, member.IsActive))];
    }
}
