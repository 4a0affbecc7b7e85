namespace Corvel.Battle.Effects;

using System.Numerics;

/// <summary>
/// A strike that flies from one fighter to another along an arc. It tells when it hits, and later when its last light is
/// gone. How far it has come shows in its material.
/// </summary>
public class EffectMesh : Component
{
    const float EffectMeshProgressFinishThreshold = 1.009f;
    const float MinMeshDistanceFromTarget = 0.0001f;
    const string TimerProperty = "_EffectMeshTimer";

    [Setting] MeshRenderer _renderer = null!;
    [Setting] Material _effectMeshMaterial = null!;

    /// <summary>The widest bend, as a part of the way.</summary>
    [Setting] float _maxCurve;
    [Setting] float _centerSafeAreaForCurve = 1.75f;
    [Setting] float _screenBorderFromCenter = 2.25f;
    [Setting] float _meshWidth = 1;
    [Setting] int _xDivisions;
    [Setting] int _yDivisions;
    [Setting] float _uvFrameXSize;
    [Setting] float _uvFrameYSize;
    [Setting] float _uvFrameXOffset;
    [Setting] float _uvFrameYOffset;
    [Setting] bool _useCustomAttackDuration;
    [Setting] float _customAttackDuration = 1;

    /// <summary>The part of the time after which it hits.</summary>
    [Setting] float _attackConnectThreshold = 0.5f;

    /// <summary>What flies at the front of the strike, with its point upwards.</summary>
    [Setting] SceneObject? _head;

    SceneObject? _camera;
    Vector2 _source, _target;
    float _progress, _duration, _length, _bend;
    bool _isActive, _isConnected;
    Action? _onProjectileHit, _onEnd;

    /// <summary>The projectile's own material.</summary>
    protected Material MaterialInstance => _effectMeshMaterial;

    public void Init(SceneObject source, SceneObject target, Action? onProjectileHit, Action? onEnd, float attackDuration) =>
        Init(source.WorldPosition, target.WorldPosition, onProjectileHit, onEnd, attackDuration);

    public void Init(Vector3 sourcePosition, Vector3 targetPosition, Action? onProjectileHit, Action? onEnd, float attackDuration)
    {
        (_source, _target) = (new(sourcePosition.X, sourcePosition.Y), new(targetPosition.X, targetPosition.Y));
        (_onProjectileHit, _onEnd) = (onProjectileHit, onEnd);
        _duration = _useCustomAttackDuration ? _customAttackDuration : attackDuration;
        StartFlight();
    }

    public void ResetEffect()
    {
        _isActive = _renderer.Enabled = false;
        _head?.SetActive(false);
        _progress = 0;
    }

    protected override void OnWake()
    {
        _camera = Camera.Main?.Owner;
        _renderer ??= Get<MeshRenderer>()!;
        (_renderer.SortingLayer, _renderer.SortingOrder) = ("UI", 1);
        _renderer.Material = _effectMeshMaterial = _effectMeshMaterial.Copy();
        if (_xDivisions == 0) _xDivisions = 1;
        if (_yDivisions == 0) _yDivisions = 1;
        if (_uvFrameXSize == 0) _uvFrameXSize = 1;
        if (_uvFrameYSize == 0) _uvFrameYSize = 1;
        if (_centerSafeAreaForCurve == 0) _centerSafeAreaForCurve = 1;
        if (_screenBorderFromCenter == 0) _screenBorderFromCenter = 1;
    }

    /// <summary>The end always comes at least one frame after the hit, however long a frame takes.</summary>
    protected override void OnUpdate()
    {
        if (!_isActive) return;
        _progress += Time.Delta / _duration;
        if (!_isConnected && _progress > _attackConnectThreshold)
        {
            _isConnected = true;
            _effectMeshMaterial.SetFloat(TimerProperty, _progress);
            _head?.SetActive(false);
            Take(ref _onProjectileHit)?.Invoke();
        }
        else if (_progress > EffectMeshProgressFinishThreshold)
        {
            ResetEffect();
            Take(ref _onEnd)?.Invoke();
        }
        else
        {
            _effectMeshMaterial.SetFloat(TimerProperty, _progress);
            MoveHead();
        }
    }

    void StartFlight()
    {
        Owner.WorldPosition = new(_source, (_camera?.WorldPosition.Z ?? 0) + 1);
        Owner.LocalScale = Vector3.One;
        _progress = 0;
        _effectMeshMaterial.SetFloat(TimerProperty, 0);
        var way = _target - _source;
        var direction = way / Math.Max(way.Length(), MinMeshDistanceFromTarget);
        Owner.WorldRotation = Angles.Turn(MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI - 90);
        (_length, _bend) = (way.Length(), way.Length() * FindSafeCurve());
        BuildMesh();
        _renderer.Enabled = _isActive = true;
        _isConnected = false;
        _head?.SetActive(true);
        MoveHead();
    }

    void MoveHead()
    {
        if (_head is null || _isConnected) return;
        var along = _progress / _attackConnectThreshold;
        _head.LocalPosition = new(BendAt(along), _length * along, 0);
        _head.LocalRotation = Angles.Turn(-MathF.Atan2(2 * _bend * (1 - (2 * along)), _length) * 180 / MathF.PI);
    }

    float BendAt(float along) => 2 * _bend * along * (1 - along);

    /// <summary>A strip of quads from the source up to the target, which lies straight above it in the turned object.</summary>
    void BuildMesh()
    {
        var mesh = _renderer.Mesh;
        mesh.Clear();
        for (var row = 0; row <= _yDivisions; row++)
        {
            var along = (float)row / _yDivisions;
            var bend = BendAt(along);
            for (var column = 0; column <= _xDivisions; column++)
                mesh.Add(new(
                    new(_meshWidth / _xDivisions * column - _meshWidth / 2 + bend, _length * along, 0),
                    Color32.From(Color.White),
                    new((_uvFrameXOffset - column) / (_xDivisions / _uvFrameXSize), (-row - _uvFrameYOffset) / (_yDivisions / _uvFrameYSize))));
        }
        for (var row = 0; row < _yDivisions; row++)
            for (var column = 0; column < _xDivisions; column++)
            {
                var first = row * (_xDivisions + 1) + column;
                var above = first + _xDivisions + 1;
                mesh.AddTriangle(first, above, first + 1);
                mesh.AddTriangle(first + 1, above, above + 1);
            }
    }

    /// <summary>Bends towards the side that has room, and less where the target is near the edge of the screen.</summary>
    float FindSafeCurve()
    {
        var (center, border) = (_camera?.WorldPosition.X ?? 0, _screenBorderFromCenter);
        var margin = border / _centerSafeAreaForCurve;
        var excess = Math.Abs(center - _target.X) - 1 / (Math.Abs(center - _source.X) + 1);
        var falloff = 1 - Math.Min(Math.Clamp(excess, 0, 2 * border) / (2 * border), 1);
        if (_target.X < center) return _source.X - margin < center ? -_maxCurve : Math.Abs(_maxCurve) * falloff;
        return _source.X + margin > center ? _maxCurve : -Math.Abs(_maxCurve) * falloff;
    }

    static Action? Take(ref Action? action)
    {
        var taken = action;
        action = null;
        return taken;
    }
}
