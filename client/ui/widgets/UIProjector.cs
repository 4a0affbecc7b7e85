namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// Shows somebody from the battle alive on a screen: a copy of the template, standing in the rectangle as large as it allows.
/// For one or two at a time; lists show pictures.
/// </summary>
public sealed class UIProjector : SceneImage, IPointerClick
{
    const float ShortestRest = 8, LongestRest = 20;

    SceneObject? _entity, _effect;
    Animator? _entityAnimator;

    /// <summary>Who is shown; none: nobody.</summary>
    public SceneObject? EntityReference
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Remove(_entity);
            (_entity, _entityAnimator) = (null, null);
            if (value is null || !IsAlive) return;
            _entity = value.Copy(Owner);
            _entityAnimator = _entity.Get<Animator>();
            if (HasGesture) AddGestures(_entity);
            Fit();
            InitAnimationState();
        }
    }

    /// <summary>The effect beside the figure; none: there is none.</summary>
    public SceneObject? VFXReference
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Remove(_effect);
            _effect = null;
            if (value is null || !IsAlive) return;
            _effect = value.CopyInactive(Owner);
            _effect.LocalPosition += new Vector3(VFXData.Position, 0);
            foreach (var air in _effect.AllInChildren<ParticleSystem>(includeInactive: true)) air.StartDelay += VFXData.Delay;
            _effect.SetActive(true);
        }
    }

    public UIProjectorVFXData VFXData { get; set; } = new();

    /// <summary>Where it stands: a figure may bring another measure for this place, see <see cref="UIProjectionLayoutOverride"/>.</summary>
    public ProjectionContext ProjectionContext { get; set; }

    /// <summary>Added to the place in the rectangle, in units of the screen.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Times as large as fits; below zero in x it looks the other way.</summary>
    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>It begins in this state of its animator; none: in the first one.</summary>
    public string AnimatorState { get; set; } = "";

    /// <summary>What <see cref="SetAnimatorParameter"/> switches when it is given no name.</summary>
    public string AnimatorParameter { get; set; } = "";

    /// <summary>A trigger of its animator that is set every now and then, and at a touch; none, or an animator without it: it only breathes.</summary>
    public string Gesture { get; set; } = "";

    /// <summary>Begins anew each time the picture appears.</summary>
    public bool IsAnimationPlayedOnEnable { get; set; } = true;

    public bool HasRenderingEntity => _entity is not null;

    bool HasGesture => Gesture.Length > 0 && _entityAnimator?.HasParameter(Gesture) == true;

    public bool TryGetFromEntityInstance<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? component) where T : class =>
        (component = _entity?.Get<T>()) is not null;

    /// <param name="stateName">None: <see cref="AnimatorState"/>.</param>
    public void PlayAnimationState(string? stateName)
    {
        if (_entityAnimator is not { } animator || (stateName ?? AnimatorState) is not { Length: > 0 } state) return;
        animator.Enabled = true;
        animator.Play(state);
    }

    public void RestartAnimationState() => PlayAnimationState(null);

    /// <param name="parameterName">None: <see cref="AnimatorParameter"/>.</param>
    public void SetAnimatorParameter(string? parameterName, bool value) => _entityAnimator?.SetBool(parameterName ?? AnimatorParameter, value);

    public void SetAnimatorTrigger(string triggerName) => _entityAnimator?.SetTrigger(triggerName);

    public void SetAnimatorActive(bool active) => _entityAnimator?.Enabled = active;

    /// <summary>Who is not rendered anew stands still.</summary>
    public void SetActiveCameraRendering(bool active)
    {
        if (_entity is null) return;
        foreach (var component in _entity.AllInChildren<Component>(includeInactive: true))
        {
            if (component is Animator or IEnemyAnimationController) component.Enabled = active;
            else if (component is ParticleSystem air && active && air.IsPaused) air.Play();
            else if (component is ParticleSystem flying && !active) flying.Pause();
        }
    }

    /// <summary>While it was hidden, the screen may have had no size yet.</summary>
    protected override void OnEnabled()
    {
        Fit();
        InitAnimationState();
    }

    protected override void OnRectangleChanged()
    {
        base.OnRectangleChanged();
        Fit();
    }

    void IPointerClick.OnPointerClick(PointerEvent touch)
    {
        if (HasGesture) SetAnimatorTrigger(Gesture);
    }

    /// <summary>It stays until the end of the frame, which may be drawn before.</summary>
    static void Remove(SceneObject? shown)
    {
        shown?.SetActive(false);
        shown?.Destroy();
    }

    void AddGestures(SceneObject entity)
    {
        var gestures = entity.Add<RandomDelayedAnimatorTrigger>();
        (gestures.TriggerName, gestures.MinDelay, gestures.MaxDelay) = (Gesture, ShortestRest, LongestRest);
    }

    void InitAnimationState()
    {
        if (IsAnimationPlayedOnEnable) PlayAnimationState(null);
    }

    /// <summary>Feet on the lower edge.</summary>
    void Fit()
    {
        if (_entity is null) return;
        (_entity.LocalPosition, _entity.LocalScale) = (Vector3.Zero, Vector3.One);
        if (FindBounds(_entity) is not { Width: > 0, Height: > 0 } bounds) return;
        var (area, offset, scale) = (Rectangle.Rect, Offset, Scale);
        if (_entity.Get<UIProjectionLayoutOverride>() is { } own && own.ProjectionContext == ProjectionContext)
        {
            var slot = own.SlotSize == Vector2.Zero ? area.Size : own.SlotSize;
            var corner = own.SlotOffset - slot * Rectangle.Pivot;
            (area, offset, scale) = (new(corner.X, corner.Y, slot.X, slot.Y), own.Offset, own.Scale);
        }
        var size = Math.Min(area.Width / bounds.Width, area.Height / bounds.Height);
        scale *= size;
        _entity.LocalScale = new(scale, size);
        _entity.LocalPosition = new(area.Center.X + offset.X - bounds.Center.X * scale.X, area.Y + offset.Y - bounds.Y * scale.Y, 0);
    }

    /// <summary>What its figures cover, as this object sees it.</summary>
    Rect? FindBounds(SceneObject entity)
    {
        Rect? whole = null;
        foreach (var figure in entity.AllInChildren<Figure>())
        {
            var part = Rect.Between(Vector2.Transform(figure.Bounds.Min, Owner.WorldToLocal), Vector2.Transform(figure.Bounds.Max, Owner.WorldToLocal));
            whole = whole is { } other ? Rect.Between(Vector2.Min(other.Min, part.Min), Vector2.Max(other.Max, part.Max)) : part;
        }
        return whole;
    }
}

/// <summary>How a place shows the effects of its figures.</summary>
[SettingGroup]
public sealed class UIProjectorVFXData
{
    /// <summary>From the middle of the place.</summary>
    public Vector2 Position { get; set; }

    /// <summary>The figure comes first, by so many seconds.</summary>
    public float Delay { get; set; }
}
