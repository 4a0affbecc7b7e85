namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Fades its group in or out; it answers touches only while it is wanted.</summary>
public sealed class FadeInOutBinding : BindingBase
{
    const float NearEnough = .001f;

    CanvasGroup? group;
    float targetAlpha = 1;
    float sinceBind;

    public float MaxAlpha { get; set; } = 1;

    public float MinAlpha { get; set; }

    public float Duration { get; set; } = 1 / 3f;

    public bool InvertBool { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(bool)];

    public override void Bind()
    {
        group ??= this.GetRequired<CanvasGroup>();
        var isWanted = GetValueFromDataContext<bool>() != InvertBool;
        targetAlpha = isWanted ? MaxAlpha : MinAlpha;
        group.BlocksInput = group.Interactable = isWanted;
        sinceBind = 0;
    }

    protected override void OnUpdate()
    {
        if (group is null || group.Alpha == targetAlpha) return;
        sinceBind += Time.Delta;
        var part = Duration > 0 ? Math.Clamp(sinceBind / Duration, 0, 1) : 1;
        group.Alpha += part * (targetAlpha - group.Alpha);
        if (Math.Abs(group.Alpha - targetAlpha) < NearEnough) group.Alpha = targetAlpha;
    }
}
