namespace Corvel.Tutorial;

/// <summary>Holds a list fast, or lets it go.</summary>
public sealed class SetScrollRectVerticalScrollingActive : TutorialStepBase
{
    public override Task ExecuteAsync(CancellationToken token)
    {
        if (TutorialAnchor.Find(Param1)?.Get<ScrollView>() is { } list) list.Vertical = ToSwitch(Param2);
        return Task.CompletedTask;
    }
}
