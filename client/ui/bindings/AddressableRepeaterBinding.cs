/*
 * Fills its object with one copy of the template per view model in the bound list. The first Bind
 * clears the samples and loads the template; later ones reuse the rows already made, add missing
 * ones and hide the surplus. BindAsync gives each visible row its item through SetupChildContext
 * and then makes the calls in BindingCompleted. The rows outlive the template handle, which
 * CleanUp disposes.
 */
namespace Corvel.UI;

using System.Collections;
using Corvel.Assets;
using Corvel.Engine;
using Corvel.Model;
using Orlend.Sdk.Ioc;

/// <summary>Shows a short list on copies of a template that is loaded when it is first needed.</summary>
public sealed class AddressableRepeaterBinding : BindingBase
{
    readonly List<DataContext> childObjects = [];
    LoadedResource<SceneObject> loadedTemplate;
    bool initialized, loadingTemplate;

    [Inject(optional: true)] IocContainer? iocContainer = null;
    [Inject] IAddressableResourceService? resources = null;

    public AssetReference ItemTemplate { get; set; } = new();

    public string ItemName { get; set; } = "Addressable repeater item";

    /// <summary>Made when all items show.</summary>
    public List<StoredCall> BindingCompleted { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IEnumerable)];

    public override void Bind()
    {
        if (!initialized) RemoveSamples();
        // A Bind during loading needs no run of its own, since the running one reads the list
        // after the load.
        if (!loadingTemplate) BindAsync().Forget();
    }

    public override void FinalizeView() => CleanUp();

    /// <summary>Gives the template back; the items stay.</summary>
    public void CleanUp()
    {
        loadedTemplate.Dispose();
        // FinalizeView and OnDestroyed may both come here; the reset keeps the same handle from
        // being disposed twice.
        loadedTemplate = default;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CleanUp();
    }

    async Task BindAsync()
    {
        if (!loadedTemplate.IsLoaded) await LoadTemplateAsync();
        // Destroyed during the load: OnDestroyed ran before the handle was there, so it is given
        // back here.
        if (!IsAlive)
        {
            CleanUp();
            return;
        }
        // Read only now: what changed while the template was on its way shows, too.
        var items = (GetValueFromDataContext<IEnumerable>() ?? Array.Empty<object>()).Cast<IViewModel>().ToList();
        while (childObjects.Count < items.Count) childObjects.Add(loadedTemplate.Asset!.Copy(Owner).Get<DataContext>()!);
        // Rows are kept for reuse: after 5 items, a list of 3 hides the rows at 3 and 4.
        for (var i = 0; i < childObjects.Count; i++)
        {
            childObjects[i].Owner.SetActive(i < items.Count);
            if (i < items.Count) SetupChildContext(childObjects[i], items[i]);
        }
        foreach (var call in BindingCompleted) call.Invoke();
    }

    async Task LoadTemplateAsync()
    {
        loadingTemplate = true;
        try
        {
            loadedTemplate = await resources!.LoadResource<SceneObject>(ItemTemplate, this, CancellationToken.None);
        }
        finally
        {
            // Reset on failure too, or no later Bind would load again.
            loadingTemplate = false;
        }
        if (loadedTemplate.Asset?.Get<DataContext>() is null)
            throw new InvalidOperationException($"The game object used as a repeater item template, {loadedTemplate.Asset?.Path}, does not have a DataContext component");
    }

    void SetupChildContext(DataContext context, IViewModel item)
    {
        context.Owner.Name = ItemName;
        iocContainer?.Inject(item);
        iocContainer?.Inject(context);
        context.Initialize(item);
    }

    /// <summary>Children of the template only show what a full list looks like.</summary>
    void RemoveSamples()
    {
        initialized = true;
        // Walks a copy, because destroying a child changes the children of the owner.
        foreach (var child in Owner.Children.ToArray()) child.DestroyNow();
    }
}
