namespace Corvel.UI;

using System.Collections;

/// <summary>Shows a sequence of view models, however long, through the <see cref="CorvelScrollList"/> beside it.</summary>
public sealed class CorvelRepeaterBinding : BindingBase, CorvelScrollListProvider
{
    readonly List<IViewModel> _childViewModels = [];

    /// <summary>What each view shows now.</summary>
    readonly Dictionary<Rectangle, IViewModel> _templateViewModelMap = [];

    /// <summary>Which view showed each view model last.</summary>
    readonly Dictionary<IViewModel, Rectangle> _viewModelTemplateMap = new(ReferenceEqualityComparer.Instance);

    /// <summary>Views that are being filled over several frames.</summary>
    readonly Dictionary<Rectangle, Routine> _activeRoutines = [];

    CorvelScrollList? _corvelScrollList;

    /// <summary>What the list showed when it went out of sight.</summary>
    IViewModel? _shownLast;

    [Inject(optional: true)] IocContainer? _iocContainer = null;
    [Inject(optional: true)] ILoggingService _logger = EngineLoggingService.Instance;

    public SceneObject? ItemTemplate { get; set; }

    /// <summary>Fills each view over several frames, for rows that take long.</summary>
    public bool MultiframeBinding { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IEnumerable)];

    public int ItemCount => _childViewModels.Count;

    public override void Bind()
    {
        StopRoutines();
        _childViewModels.Clear();
        _templateViewModelMap.Clear();
        _viewModelTemplateMap.Clear();
        if (_corvelScrollList is null) Connect();
        if (GetValueFromDataContext<IEnumerable>() is { } items)
            foreach (var item in items) _childViewModels.Add((IViewModel)item);
        _corvelScrollList!.Initialize(ItemTemplate!, shouldResetScroll: false);
    }

    public void SetupChildAt(int index, Rectangle item)
    {
        if (MultiframeBinding && !Owner.ActiveInTree)
        {
            _logger.Warn(() => $"{this.GetFullPathInHierarchy()} is not active in hierarchy. Skipping binding.");
            return;
        }
        if (index < 0 || index >= ItemCount) return;
        var viewModel = _childViewModels[index];
        if (_templateViewModelMap.TryGetValue(item, out var shown) && ReferenceEquals(shown, viewModel)) return;

        var context = TakeView(viewModel, item);
        if (!MultiframeBinding)
        {
            Show(viewModel, context);
            return;
        }
        if (_activeRoutines.TryGetValue(item, out var before)) before.Stop();
        _activeRoutines[item] = Loop.StartRoutine(Owner, ShowOverFrames(viewModel, context));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Whoever comes back to the same page goes on where they were.
        if (DataContext?.ViewModelInstance != _shownLast) _corvelScrollList?.ScrollContentTo(0);
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        _shownLast = DataContext?.ViewModelInstance;
    }

    void Connect()
    {
        if (ItemTemplate is null)
            throw new InvalidOperationException($"Repeater binding at {this.GetFullPathInHierarchy()} does not have a child object or item template assigned.");
        _corvelScrollList = this.GetRequired<CorvelScrollList>();
        _corvelScrollList.CorvelScrollListProvider = this;
    }

    void Show(IViewModel viewModel, DataContext context)
    {
        _iocContainer?.Inject(viewModel);
        _iocContainer?.Inject(context);
        context.Initialize(viewModel);
    }

    IEnumerator ShowOverFrames(IViewModel viewModel, DataContext context)
    {
        if (_iocContainer is not null)
        {
            _iocContainer.Inject(viewModel);
            yield return Wait.FrameEnd;
            _iocContainer.Inject(context);
            yield return Wait.FrameEnd;
        }
        context.Initialize(viewModel);
    }

    /// <summary>What was not finished is shown anew the next time.</summary>
    void StopRoutines()
    {
        foreach (var (item, routine) in _activeRoutines)
        {
            if (!routine.IsRunning) continue;
            routine.Stop();
            _templateViewModelMap.Remove(item);
        }
        _activeRoutines.Clear();
    }

    DataContext TakeView(IViewModel viewModel, Rectangle item)
    {
        if (_viewModelTemplateMap.TryGetValue(viewModel, out var before) && before != item)
            _logger.Warn(() => $"A viewModel {viewModel} wasn't displayed by the same the same templatenewTemplate: {item.Owner}, oldTemplate: {before.Owner}");
        (_viewModelTemplateMap[viewModel], _templateViewModelMap[item]) = (item, viewModel);
        return item.GetRequired<DataContext>();
    }
}
