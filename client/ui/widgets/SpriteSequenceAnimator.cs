namespace Corvel.UI;

/// <summary>A flip-book: shows the frames of a sheet in the raw image beside it, row by row from the top left.</summary>
public sealed class SpriteSequenceAnimator : Component
{
    RawImage _image = null!;
    float _wDim = 1, _hDim = 1;
    bool _animate;
    float _previousTime;
    int _currentFrame;

    /// <summary>Frames across the sheet.</summary>
    public int XDim { get; set; } = 1;

    /// <summary>Frames down the sheet.</summary>
    public int YDim { get; set; } = 1;

    /// <summary>How many of them are drawn; the last row may have empty cells.</summary>
    public int Frames { get; set; } = 13;

    /// <summary>Otherwise it stops on the last frame.</summary>
    public bool Loop { get; set; } = true;

    /// <summary>Frames in a second.</summary>
    public float Speed { get; set; } = 1;

    public void StartAnimation()
    {
        (_wDim, _hDim) = (1f / XDim, 1f / YDim);
        _animate = true;
        ResetAnimation();
    }

    public void ResetAnimation()
    {
        (_previousTime, _currentFrame) = (0, 0);
        _image.Window = new(0, 1 - _hDim, _wDim, _hDim);
    }

    protected override void OnStart()
    {
        _image = Get<RawImage>() ?? throw new InvalidOperationException($"Missing {nameof(RawImage)} component!");
        Log.Debug($"{nameof(RawImage)} found.");
        StartAnimation();
    }

    protected override void OnUpdate()
    {
        if (!_animate) return;
        if (_previousTime > 1) ShowNextFrame();
        _previousTime += Time.Delta * Speed;
    }

    void ShowNextFrame()
    {
        _previousTime = 0;
        if (++_currentFrame < Frames) _image.Window = new(_currentFrame % XDim * _wDim, 1 - (_currentFrame / XDim + 1) * _hDim, _wDim, _hDim);
        else if (Loop) ResetAnimation();
        else _animate = false;
    }
}
