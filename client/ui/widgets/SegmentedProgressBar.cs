namespace Corvel.UI;

/// <summary>Moves a slider along a way with signs: past those that are reached, and a part of the way to the next.</summary>
public sealed class SegmentedProgressBar : Component
{
    Slider? _slider;

    /// <summary>The length of a sign along the way.</summary>
    public int TierIconSize { get; set; }

    /// <summary>The start and all signs after it. The last one stands behind the end of the way.</summary>
    public int TierCount { get; set; }

    /// <summary>Fills the way up to a sign, and a part from 0 to 1 of the stretch behind it.</summary>
    public void SetAndRefreshProgress(int currentSegment, float progress)
    {
        _slider ??= this.GetRequired<Slider>();
        var rectangle = this.GetRequired<Rectangle>();
        var length = (int)(_slider.Upright ? rectangle.Height : rectangle.Width);
        _slider.Max = length;
        var stretch = TierCount > 1 ? (length - TierIconSize * (TierCount - 2)) / (TierCount - 1) : 0;
        _slider.Value = currentSegment * (TierIconSize + stretch) + stretch * Math.Clamp(progress, 0, 1);
    }
}
