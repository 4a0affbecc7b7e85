namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>Some laboratory still waits on its first floor.</summary>
    public bool ShouldShowLabNotification() => _player.IsFeatureUnlocked(FeatureUnlock.Lab) && _player.LabProgressModel.AnyProgressOnFirstFloor;
}
