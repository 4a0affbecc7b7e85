/*
 * Copies a loaded template for the items of a bound list and gives each copy its item as view
 * model. Bind clears the sample children the first time and then starts BindAsync, which loads the
 * template if none is held, reads the list, adds missing copies, hides surplus ones and at last
 * makes the BindingCompleted calls. The copies are kept from one bind to the next, while the
 * template can be given back and loaded again.
 */
namespace Corvel.UI;

using System.Collections;

/// <summary>Shows a short list on copies of a template that is loaded when it is first needed.</summary>
public sealed class AddressableRepeaterBinding : BindingBase
{
    readonly List<DataContext> _childObjects = [];
    LoadedResource<SceneObject> _loadedTemplate;
    bool _initialized, _loadingTemplate;

    [Inject(optional: true)] IocContainer? _iocContainer = null;
    [Inject] IAddressableResourceService? _resources = null;

    public AssetReference ItemTemplate { get; set; } = new();

    public string ItemName { get; set; } = "Addressable repeater item";

    /// <summary>Made when all items show.</summary>
    public List<StoredCall> BindingCompleted { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IEnumerable)];

    public override void Bind()
    {
        if (!_initialized) RemoveSamples();
        // A bind during a load starts nothing of its own: the one that waits reads the list after
        // the load.
        if (!_loadingTemplate) BindAsync().Forget();
    }

    public override void FinalizeView() => CleanUp();

    /// <summary>Gives the template back; the items stay.</summary>
    public void CleanUp()
    {
        _loadedTemplate.Dispose();
        _loadedTemplate = default;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CleanUp();
    }

    async Task BindAsync()
    {
        if (!_loadedTemplate.IsLoaded) await LoadTemplateAsync();
        // Destroyed during the load: OnDestroyed ran before there was a template to give back, so
        // it is done here.
        if (!IsAlive)
        {
            CleanUp();
            return;
        }
        // Read only now: what changed while the template was on its way shows, too.
        var items = (GetValueFromDataContext<IEnumerable>() ?? Array.Empty<object>()).Cast<IViewModel>().ToList();
        while (_childObjects.Count < items.Count) _childObjects.Add(_loadedTemplate.Asset!.Copy(Owner).Get<DataContext>()!);
        // Surplus copies are hidden, not removed: after five items and then three, the copies at 3
        // and 4 are switched off and wait for a longer list. Null counts as an empty list.
        for (var i = 0; i < _childObjects.Count; i++)
        {
            _childObjects[i].Owner.SetActive(i < items.Count);
            if (i < items.Count) SetupChildContext(_childObjects[i], items[i]);
        }
        foreach (var call in BindingCompleted) call.Invoke();
    }

    async Task LoadTemplateAsync()
    {
        _loadingTemplate = true;
        try
        {
            _loadedTemplate = await _resources!.LoadResource<SceneObject>(ItemTemplate, this, CancellationToken.None);
        }
        finally
        {
            // Also after a failed load, or Bind would start nothing from then on.
            _loadingTemplate = false;
        }
        if (_loadedTemplate.Asset?.Get<DataContext>() is null)
            throw new InvalidOperationException($"The game object used as a repeater item template, {_loadedTemplate.Asset?.Path}, does not have a DataContext component");
    }

    void SetupChildContext(DataContext context, IViewModel item)
    {
        context.Owner.Name = ItemName;
        _iocContainer?.Inject(item);
        _iocContainer?.Inject(context);
        context.Initialize(item);
    }

    /// <summary>Children of the template only show what a full list looks like.</summary>
    void RemoveSamples()
    {
        // Only once, since later the children include the copies in use.
        _initialized = true;
        foreach (var child in Owner.Children.ToArray()) child.DestroyNow();
    }
}
