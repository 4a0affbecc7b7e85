namespace Orlend.Sdk.PlayerGroups;

/// <summary>How a membership action ended. Whatever did not succeed changed nothing.</summary>
public enum MembershipResult
{
    /// <summary>Nobody waited for the answer.</summary>
    None = 0,

    /// <summary>Done, or it was so already.</summary>
    Succeeded = 1,
    Full = 2,
    Banned = 3,
    AlreadyMember = 4,
    NoRequest = 5,

    /// <summary>The group takes only players who were invited.</summary>
    NotOpen = 6,
    NotMember = 7,
    Unauthorized = 8,
}
