namespace Corvel.UI;

/// <summary>Is not seen while a neighbour speaks beside it: nobody reads two things at a time.</summary>
public sealed class HushedBySpeech : Component
{
    CanvasGroup _group = null!;

    protected override void OnWake() => _group = Owner.GetOrAdd<CanvasGroup>();

    protected override void OnUpdate() => _group.Alpha = PopupController.IsPopupOpen("MinimalDialog") ? 0 : 1;
}
