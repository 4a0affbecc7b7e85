namespace Corvel.UI;

using System.ComponentModel;
using Component = Corvel.Engine.Component;

/// <summary>
/// Holds one view model for a part of a screen. Bindings and command contexts below it, up to the next data context, read
/// from it; when the view model tells of a change, all of them are bound again.
/// </summary>
public sealed class DataContext : Component
{
    readonly ViewModelValueProvider _values = new();
    readonly Dictionary<Type, IViewModel?> _dependencies = [];
    readonly List<BindingBase> _childBindings = [];
    readonly List<CommandContext> _commandContexts = [];
    string? _nameBeforeInitialization;
    IViewModel? _viewModel;

    [Inject] ILoggingService _logger = EngineLoggingService.Instance;

    /// <summary>The view model that the screen is made for, an interface or base class of it included.</summary>
    public string AssociatedViewModelType { get; set; } = "";

    /// <summary>View models that live as long as the game and are taken from the container, such as converters.</summary>
    public List<string> DependencyViewModelTypes { get; set; } = [];

    [Inject]
    public IocContainer? IocContainer { get; private set; }

    public IViewModel? ViewModelInstance
    {
        get => _viewModel;
        set
        {
            var (before, now) = (_viewModel as INotifyPropertyChanged, value as INotifyPropertyChanged);
            _viewModel = value;
            if (ReferenceEquals(before, now)) return;
            before?.PropertyChanged -= OnViewModelChanged;
            now?.PropertyChanged += OnViewModelChanged;
        }
    }

    /// <summary>Shows another view model.</summary>
    /// <exception cref="InvalidOperationException">The view model or a dependency is not what the template asks for.</exception>
    public void Initialize(IViewModel viewModelInstance)
    {
        _nameBeforeInitialization ??= Owner.Name;
        if (viewModelInstance is IHierarchyNameProvider named)
            Owner.Name = $"{_nameBeforeInitialization} ({named.GetNameForHierarchy()})";

        if (!ViewBindingTypeResolver.TryGetViewModelType(AssociatedViewModelType, out var expected))
            throw new InvalidOperationException(
                $"Attempt to initialize data context in {this.GetFullPathInHierarchy()} with type {AssociatedViewModelType}, but the type could not be found.");
        ArgumentNullException.ThrowIfNull(viewModelInstance);
        if (!expected.IsInstanceOfType(viewModelInstance))
            throw new InvalidOperationException(
                $"Attempt to initialize data context in {this.GetFullPathInHierarchy()} with {viewModelInstance.GetType().FullName} but type assignable to {AssociatedViewModelType} is expected.");

        ViewModelInstance = viewModelInstance;
        foreach (var dependency in DependencyViewModelTypes)
            if (dependency.Length > 0) TakeDependency(dependency);
        Bind();
    }

    /// <summary>Shows the present values everywhere below. What fails is logged and does not keep the others from binding.</summary>
    public void Bind()
    {
        FindChildComponents();
        if (IocContainer is not null)
        {
            foreach (var binding in _childBindings) IocContainer.Inject(binding);
            foreach (var context in _commandContexts) IocContainer.Inject(context);
        }
        // By index: a binding may change the view model, which binds everything anew in the middle of this.
        for (var i = 0; i < _childBindings.Count; i++)
        {
            var binding = _childBindings[i];
            if (!binding.IsAlive) continue;
            try
            {
                binding.BindAndBeKnown();
            }
            catch (Exception exception)
            {
                LogFailure("Binding failed", binding, exception);
            }
        }
        for (var i = 0; i < _commandContexts.Count; i++)
        {
            var context = _commandContexts[i];
            if (!context.IsAlive) continue;
            try
            {
                context.InitializeContext();
            }
            catch (Exception exception)
            {
                LogFailure("Command context initialization failed", context, exception);
            }
        }
    }

    /// <summary>Lets every binding below give back what it holds, also under other data contexts.</summary>
    public void FinalizeView()
    {
        foreach (var binding in this.TryGetComponentsInChildren<BindingBase>(includeInactive: true)) binding.FinalizeView();
    }

    public bool TryGetViewModelValue(
        object? sourceObject, string path, object? parameter, bool checkRepeatInterval,
        out object? value, out float repeatInterval, out INotifyPropertyChanged? container) =>
        _values.TryGetViewModelValue(sourceObject, path, parameter, checkRepeatInterval, out value, out repeatInterval, out container);

    public bool TryGetContextValue(string path, bool checkRepeatInterval, out object? value, out float repeatInterval, out INotifyPropertyChanged? container) =>
        TryGetViewModelValue(ViewModelInstance, path, null, checkRepeatInterval, out value, out repeatInterval, out container);

    public bool TryGetContextValue(string path, object? parameter, out object? value, out INotifyPropertyChanged? container) =>
        TryGetViewModelValue(ViewModelInstance, path, parameter, false, out value, out _, out container);

    public bool HasDependency(string typeName) =>
        ViewBindingTypeResolver.TryGetViewModelType(typeName, out var type) && _dependencies.ContainsKey(type);

    /// <summary>Ask <see cref="HasDependency"/> first.</summary>
    public bool TryGetDependencyValue(string typeName, string path, object? parameter, out object? value, out INotifyPropertyChanged? container) =>
        ViewBindingTypeResolver.TryGetViewModelType(typeName, out var type)
            ? TryGetViewModelValue(_dependencies[type], path, parameter, false, out value, out _, out container)
            : throw new KeyNotFoundException(typeName);

    /// <summary>The context is made for this very view model type.</summary>
    internal bool IsMadeFor(string typeName) =>
        typeName == AssociatedViewModelType
        || ViewBindingTypeResolver.TryGetViewModelType(typeName, out var wanted)
        && ViewBindingTypeResolver.TryGetViewModelType(AssociatedViewModelType, out var own) && wanted == own;

    /// <summary>Looks again for what is bound here: a nested data context owns everything on its object and below.</summary>
    public void FindChildComponents()
    {
        _childBindings.Clear();
        _commandContexts.Clear();
        FindChildComponents(Owner, Owner);
    }

    void FindChildComponents(SceneObject target, SceneObject root)
    {
        if (target != root && target.Get<DataContext>() is not null) return;
        foreach (var component in target.Components)
        {
            if (!component.IsAlive) continue;
            if (component is BindingBase binding) _childBindings.Add(binding);
            else if (component is CommandContext context) _commandContexts.Add(context);
        }
        foreach (var child in target.Children) FindChildComponents(child, root);
    }

    protected override void OnDestroyed() => ViewModelInstance = null;

    void TakeDependency(string name)
    {
        if (IocContainer is null)
            throw new InvalidOperationException(
                $"Data context in {this.GetFullPathInHierarchy()} defines dependency view models, but IoC container is not available. Use IocContainer.Inject to pass it to the data context.");
        if (!ViewBindingTypeResolver.TryGetViewModelType(name, out var type))
            throw new InvalidOperationException($"DataContext in game object {Owner.Name} defines dependency of type {name}, which could not be resolved");
        _dependencies[type] = (IViewModel?)IocContainer.GetSingleton(type);
    }

    void OnViewModelChanged(object? sender, PropertyChangedEventArgs change) => Bind();

    internal void LogFailure(string what, Component failed, Exception exception)
    {
        var place = failed.Owner.TemplateFile is { } file ? $"{this.GetFullPathInHierarchy()} ({file})" : this.GetFullPathInHierarchy();
        _logger.Error(() => $"{what} under: {place} Exception: {exception.Message}");
        _logger.Error(() => exception.StackTrace ?? "");
    }
}
