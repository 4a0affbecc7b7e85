namespace Corvel.UI;

using System.Collections;
using System.ComponentModel;
using Component = Corvel.Engine.Component;

/// <summary>
/// Shows one value of the nearest view model on a widget. The value may pass through a converter first, a member of another
/// view model that takes it as its argument. The binding follows whoever holds the value and tells of changes.
/// </summary>
public abstract class BindingBase : Component
{
    [ThreadStatic] static BindingBase? _atWork;

    INotifyPropertyChanged? _notifier;
    bool _knowsInterval;
    Wait? _interval;
    Routine? _refreshing;

    /// <summary>The way to the value, such as "Hero.Name"; empty for the view model itself.</summary>
    public string AssociatedMember { get; set; } = "";

    /// <summary>The view model that converts the value: one above, a dependency of one above, or one that lives as long as the game.</summary>
    public string AuxiliaryViewModelType { get; set; } = "";

    public string AuxiliaryMember { get; set; } = "";

    /// <summary>A missing value is nothing to show, and no mistake.</summary>
    public bool AllowNullValues { get; set; }

    public bool UseFixedInputValue { get; set; }

    /// <summary>Shown or converted in place of the value.</summary>
    public string FixedInputValue { get; set; } = "";

    /// <summary>The nearest one above, unless a template names another.</summary>
    public DataContext? DataContext { get; set; }

    /// <summary>The types of value that the binding can show, for tools that check templates.</summary>
    public abstract IReadOnlyList<Type> ExpectedTypes { get; }

    /// <summary>The binding that is showing its value right now, for errors from below: its kind, its object and its file.</summary>
    public static string? AtWork => _atWork is { } binding ? $"{binding.GetType().Name} on {binding.Owner.Path} ({binding.Owner.TemplateFile})" : null;

    /// <summary>Reads the value and shows it.</summary>
    public abstract void Bind();

    internal void BindAndBeKnown()
    {
        var before = _atWork;
        _atWork = this;
        try
        {
            Bind();
        }
        finally
        {
            _atWork = before;
        }
    }

    /// <summary>The view goes away: gives back what the binding holds.</summary>
    public virtual void FinalizeView()
    {
    }

    /// <exception cref="InvalidOperationException">There is no data context above.</exception>
    public void EnsureDataContext()
    {
        if (DataContext is { IsAlive: true }) return;
        DataContext = Owner.InParents<DataContext>() ?? throw new InvalidOperationException(
            $"Unable to find DataContext for binding in {this.GetFullPathInHierarchy()}. Either assign it through inspector or make sure there is one in the hierarchy above the game object.");
    }

    /// <summary>The value after its conversion, when it is a <typeparamref name="T"/>; numbers of another size are not.</summary>
    public T? GetValueFromDataContext<T>() => GetValueFromDataContext() switch
    {
        T value => value,
        null when AllowNullValues => default,
        var other => throw new InvalidOperationException(
            $"Binding {GetType().Name} in game object {this.GetFullPathInHierarchy()} received unexpected type {other?.GetType().FullName ?? "(null)"}, but was expecting a type castable to {typeof(T).FullName}"),
    };

    public object? GetValueFromDataContext()
    {
        EnsureDataContext();
        var found = DataContext!.TryGetViewModelValue(
            DataContext.ViewModelInstance, AssociatedMember, null, !_knowsInterval, out var value, out var seconds, out var container);
        if (!found)
        {
            if (!AllowNullValues) throw NullValue("associated", AssociatedMember);
            Follow(container);
            return null;
        }
        if (!_knowsInterval)
        {
            _knowsInterval = true;
            if (seconds > 0) _interval = Wait.Seconds(seconds);
            KeepFresh();
        }
        if (UseFixedInputValue) value = FixedInputValue;
        if (AuxiliaryViewModelType.Length > 0) return Convert(value);
        Follow(container);
        return value;
    }

    /// <summary>Binds again whenever this object tells of a change; it replaces the one before.</summary>
    public void SetNotifier(INotifyPropertyChanged? next)
    {
        if (ReferenceEquals(_notifier, next)) return;
        _notifier?.PropertyChanged -= OnNotified;
        _notifier = next;
        _notifier?.PropertyChanged += OnNotified;
    }

    /// <summary>A value that follows the clock has grown old while nobody saw it. Who overrides this calls it, too.</summary>
    protected override void OnEnabled()
    {
        if (_interval is null || _refreshing is { IsRunning: true }) return;
        BindOrLog();
        KeepFresh();
    }

    /// <summary>Who overrides this calls it, too.</summary>
    protected override void OnDestroyed() => SetNotifier(null);

    void OnNotified(object? sender, PropertyChangedEventArgs change) => BindOrLog();

    /// <summary>The context above binds everything anew when its own view model changes: once is enough.</summary>
    void Follow(INotifyPropertyChanged? holder) =>
        SetNotifier(ReferenceEquals(holder, DataContext!.ViewModelInstance) && Owner.InParents<DataContext>() == DataContext ? null : holder);

    /// <summary>For binds that nobody asked for: who changes a value does not stumble over a screen that cannot show it.</summary>
    protected void BindOrLog()
    {
        // What is put away in this frame is still told of changes until its end.
        if (!IsAlive) return;
        try
        {
            BindAndBeKnown();
        }
        catch (Exception exception)
        {
            DataContext!.LogFailure("Binding failed", this, exception);
        }
    }

    object? Convert(object? value)
    {
        for (var place = Owner; place is not null; place = place.Parent)
        {
            if (place.Get<DataContext>() is not { } context) continue;
            INotifyPropertyChanged? container;
            if (context.IsMadeFor(AuxiliaryViewModelType))
            {
                if (!context.TryGetContextValue(AuxiliaryMember, value, out var converted, out container))
                    return AllowNullValues ? null : throw NullValue("auxiliary", AuxiliaryMember);
                Follow(container);
                return converted;
            }
            if (context.HasDependency(AuxiliaryViewModelType))
            {
                if (!context.TryGetDependencyValue(AuxiliaryViewModelType, AuxiliaryMember, value, out var converted, out container) && !AllowNullValues)
                    throw NullValue("auxiliary", AuxiliaryMember);
                Follow(container);
                return converted;
            }
        }
        if (FindLasting() is { } lasting)
        {
            if (!DataContext!.TryGetViewModelValue(lasting, AuxiliaryMember, value, false, out var converted, out _, out var container) && !AllowNullValues)
                throw NullValue("auxiliary", AuxiliaryMember);
            Follow(container);
            return converted;
        }
        throw new InvalidOperationException(
            $"Data context in game object {this.GetFullPathInHierarchy()} expects auxiliary view model or dependency of type {AuxiliaryViewModelType}, but that could not be found");
    }

    /// <summary>What lives as long as the game needs no data context that lists it.</summary>
    IViewModel? FindLasting() =>
        ViewBindingTypeResolver.TryGetViewModelType(AuxiliaryViewModelType, out var type) ? DataContext!.IocContainer?.GetSingleton(type) as IViewModel : null;

    InvalidOperationException NullValue(string which, string path) => new(
        $"Binding {GetType().Name} in game object {this.GetFullPathInHierarchy()} encountered null value on {which} member object graph path {path}");

    void KeepFresh()
    {
        if (_interval is null || _refreshing is { IsRunning: true } || !Owner.ActiveInTree) return;
        _refreshing = Loop.StartRoutine(Owner, BindAgainAndAgain(_interval));
    }

    IEnumerator BindAgainAndAgain(Wait pause)
    {
        while (IsAlive)
        {
            yield return pause;
            BindOrLog();
        }
    }
}
