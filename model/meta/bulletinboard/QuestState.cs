namespace Corvel.Model.BulletinBoard;

public enum QuestState
{
    /// <summary>An empty place.</summary>
    None = 0,

    /// <summary>Offered, and nobody has left for it.</summary>
    Inactive = 1,

    Active = 2,

    /// <summary>Everybody is back, and the pay waits.</summary>
    Completed = 3,

    Expired = 4,

    /// <summary>Paid. The place stays empty until the next errands come.</summary>
    OnCooldown = 5,
}
