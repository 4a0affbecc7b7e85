namespace Corvel.UI.Brenmoor;

/// <summary>The town: a sign for everything that one can do there.</summary>
public sealed class BrenmoorViewController : BadgedViewController
{
    public override Task InitializeAsync()
    {
        RefreshBulletinBoard();
        return base.InitializeAsync();
    }

    public bool HasOpenWays => Owner.AllInChildren<DoorBinding>(includeInactive: true).Exists(sign => Doors.LeadsSomewhere(sign.To));

    /// <summary>Who comes to the town sees at its sign whether somebody is back.</summary>
    void RefreshBulletinBoard()
    {
        if (Player.IsFeatureUnlocked(FeatureUnlock.BulletinBoard))
            CommandPipeline.ExecuteCommand(new RefreshBulletinBoardCommand(Player.BulletinBoardModel, Player.MainInventory));
    }
}
