namespace Orlend.Sdk.PlayerGroups;

/// <summary>The record by which players find a guild.</summary>
public class GuildDiscoverableBase : IDiscoverable
{
    public Guid GuildId { get; set; }

    public string Name { get; set; } = null!;

    public string Description { get; set; } = null!;

    public int MemberCount { get; set; }

    public bool IsOpen { get; set; }

    /// <summary>The name without the difference of large and small letters.</summary>
    public string SearchName { get; set; } = null!;

    public static string GetSearchName(string name) => name.ToUpperInvariant();

    public virtual void Create(Guid guildId, IGuildSharedModel guild)
    {
        GuildId = guildId;
        Name = guild.Name;
        Description = guild.Description;
        MemberCount = guild.MemberCount;
        IsOpen = guild.IsOpen;
        SearchName = GetSearchName(guild.Name);
    }
}
