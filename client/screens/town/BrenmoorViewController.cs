namespace Corvel.UI.Brenmoor;

/// <summary>The town: a sign for everything that one can do there.</summary>
public sealed class BrenmoorViewController : BadgedViewController
{
    public bool HasOpenWays => Owner.AllInChildren<DoorBinding>(includeInactive: true).Exists(sign => Doors.LeadsSomewhere(sign.To));
}
