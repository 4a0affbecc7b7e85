namespace Corvel.Engine;

/// <summary>Shows how far something has come, on a picture that fills up.</summary>
public sealed class ProgressIndicator : Component
{
    /// <summary>None: the one on its own object.</summary>
    public Image? Bar { get; set; }

    /// <summary>0 to 1.</summary>
    public float Progress
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if ((Bar ?? Owner.Get<Image>()) is { } bar) bar.FillAmount = field;
        }
    }
}
