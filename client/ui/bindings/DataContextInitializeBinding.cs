namespace Corvel.UI;

/// <summary>Hands a part of the view model to a data context below.</summary>
public sealed class DataContextInitializeBinding : BindingBase
{
    [Inject(optional: true)] IocContainer? _iocContainer = null;

    /// <summary>None: the first active one below.</summary>
    public DataContext? DataContextToInitialize { get; set; }

    /// <summary>Without a view model the context keeps what it shows.</summary>
    public bool IgnoreNull { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IViewModel)];

    public override void Bind()
    {
        var viewModel = GetValueFromDataContext<IViewModel>();
        if (viewModel is null && IgnoreNull) return;
        DataContextToInitialize ??= Owner.AllInChildren<DataContext>().Find(context => context != DataContext)
            ?? throw new InvalidOperationException($"Couldn't find DataContext under this binding in hierarchy: {this.GetFullPathInHierarchy()}");
        _iocContainer?.Inject(DataContextToInitialize);
        DataContextToInitialize.Initialize(viewModel!);
    }
}
