namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>The eye over the land: dragged with one finger, pinched with two, turned by the wheel, and led by what happens there.</summary>
public sealed class TilemapCameraMovement : Component
{
    static readonly PerWorld<Zoom> LastZoom = new();

    [Inject] MapInputGate _gate = null!;

    [Setting] Camera _camera = null!;
    [Setting] float _smallestSize = 6;
    [Setting] float _largestSize = 14;

    /// <summary>Units of size for each unit by which two fingers part.</summary>
    [Setting] float _pinchScale = .01f;

    /// <summary>What a notch of the wheel leaves of the size.</summary>
    [Setting] float _wheelScale = .9f;

    /// <summary>The part of its speed that the land keeps when a finger lets go.</summary>
    [Setting] float _inertia = .6f;

    /// <summary>The part of it that is lost each second.</summary>
    [Setting] float _damping = 5;

    Rect _bounds;
    Vector2 _velocity;
    Tween? _glide;

    public Camera Camera => _camera;

    public float Size
    {
        get => _camera.OrthographicSize;
        private set => LastZoom.Current.Size = _camera.OrthographicSize = Math.Clamp(value, _smallestSize, _largestSize);
    }

    public Vector2 Position
    {
        get => new(Owner.WorldPosition.X, Owner.WorldPosition.Y);
        private set => Owner.WorldPosition = new(value, Owner.WorldPosition.Z);
    }

    public void Initialize(Rect land)
    {
        _velocity = default;
        UpdateBounds(land);
        _camera.OrthographicSize = LastZoom.Current.Size;
        // Screens have a camera of their own, which sees nothing of the land.
        Camera.Main?.CullingMask &= ~(1 << Owner.Layer);
    }

    /// <summary>The middle of the picture stays within the middle half of the land, both ways.</summary>
    public void UpdateBounds(Rect land) => _bounds = Rect.Between(land.Center - land.Size / 4, land.Center + land.Size / 4);

    public void SetCameraToPosition(Vector3 place)
    {
        StopExistingAnimations();
        Position = Clamp(new(place.X, place.Y));
    }

    /// <summary>A finger on the land takes over.</summary>
    public Task AnimateToPositionAsync(Vector3 place, CancellationToken token) => AnimateToPositionAsync(place, _camera.OrthographicSize, 1, token);

    /// <summary>Until an area fills the picture.</summary>
    public Task AnimateToBoundsAsync(Rect area, CancellationToken token) => AnimateAsync(area.Center, _camera.GetOrthographicSizeToFitBounds(area), 1, token);

    public Task AnimateToPositionAsync(Vector3 place, float size, float seconds, CancellationToken token) => AnimateAsync(Clamp(new(place.X, place.Y)), size, seconds, token);

    public void StopExistingAnimations()
    {
        _glide?.Kill();
        _glide = null;
        _velocity = default;
    }

    protected override void OnUpdate()
    {
        if (_gate is not { IsOpen: true }) return;
        if (Input.Wheel != 0 && !Input.IsOverInterface()) Turn(Input.Wheel);
        var (first, second, count) = (default(Touch), default(Touch), 0);
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled || Input.IsOverInterface(touch.FingerId))
                continue;
            if (count++ == 0) first = touch;
            else if (count == 2) second = touch;
        }
        if (count == 0) Slide();
        else if (_glide is null or { IsActive: false } || first.Phase == TouchPhase.Began) Drag(first, second, count);
    }

    void Drag(Touch first, Touch second, int count)
    {
        if (_glide is { IsActive: true }) StopExistingAnimations();
        if (count > 1)
        {
            var (now, before) = (Vector2.Distance(first.Position, second.Position), Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta));
            Size = _camera.OrthographicSize - (now - before) * _pinchScale;
        }
        var way = (count > 1 ? (first.Delta + second.Delta) / 2 : first.Delta) * (2 * _camera.OrthographicSize / Screen.Height);
        Position = Clamp(Position - way);
        if (Time.Delta > 0) _velocity = Vector2.Lerp(_velocity, -way / Time.Delta * _inertia, .5f);
    }

    void Slide()
    {
        if (_velocity == default) return;
        Position = Clamp(Position + _velocity * Time.Delta);
        _velocity *= Math.Max(0, 1 - _damping * Time.Delta);
        if (_velocity.LengthSquared() < .001f) _velocity = default;
    }

    async Task AnimateAsync(Vector2 position, float size, float seconds, CancellationToken token)
    {
        StopExistingAnimations();
        var (from, sizeBefore) = (Position, _camera.OrthographicSize);
        var glide = Tweens.Value(static () => 0, way =>
        {
            Position = Vector2.Lerp(from, position, way);
            _camera.OrthographicSize = float.Lerp(sizeBefore, size, way);
        }, 1, seconds);
        (glide.Ease, glide.Target) = (Ease.InOutCubic, this);
        _glide = glide;
        await glide.WhenStopped();
        token.ThrowIfCancellationRequested();
    }

    Vector2 Clamp(Vector2 point) => Vector2.Clamp(point, _bounds.Min, _bounds.Max);

    /// <summary>What lies under the pointer stays there.</summary>
    void Turn(float notches)
    {
        StopExistingAnimations();
        var pointer = new Vector3(Input.MousePosition, 0);
        var before = _camera.ScreenToWorld(pointer);
        Size = _camera.OrthographicSize * MathF.Pow(_wheelScale, notches);
        var after = _camera.ScreenToWorld(pointer);
        Position = Clamp(Position + new Vector2(before.X - after.X, before.Y - after.Y));
    }

    /// <summary>Stays as long as the game runs.</summary>
    sealed class Zoom
    {
        public float Size { get; set; } = 10;
    }
}
