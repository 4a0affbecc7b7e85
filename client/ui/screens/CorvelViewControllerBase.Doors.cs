namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    const string HomeState = "MetaState";

    /// <summary>Goes through a door, or tells what opens it. Whatever popup lies over the present place closes first.</summary>
    public override async Task OpenDoor(OpenDoorClientCommand door)
    {
        if (Doors.FindLock(Player, door.FeatureUnlock, door.To) is { } closed)
        {
            ShowFeatureUnlockDescription(new(closed));
            return;
        }
        if (PopupController.IsPopupOpen(door.To)) return;
        await ClosePopupsAsync();
        if (!door.LeadsToState) await OpenDoorPopupAsync(door.To);
        else if (Doors.LeadsToPlace(door.To)) await ChangeStateAsync(new(door.To, CommandStateChangeType.Route, $"{HomeState}/{door.To}"));
        // What lies below stays as it is, with whatever it was told.
        else await ChangeStateAsync(new(door.To, CommandStateChangeType.Enter));
    }

    /// <summary>Popups outlive a change of state: who leaves takes them away.</summary>
    protected static async Task ClosePopupsAsync()
    {
        foreach (var popup in Popups.Visible) popup.Get<PopupController>()?.ClosePopup(null);
        while (PopupController.HideTransitionActive) await Loop.NextFrame();
    }
}
