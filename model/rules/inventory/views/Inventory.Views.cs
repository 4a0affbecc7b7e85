/*
 * Attaches views to the inventory and hands them its entries. The overloads that create a view end
 * in the first one, which InventoryDataView.Refresh also uses to attach a view again.
 */
namespace Orlend.Sdk.InventoryManagement;

public abstract partial class Inventory<T>
{
    public Inventory<T> WithDataView(InventoryDataView<T> view)
    {
        // Throws when the view already has an inventory, before it gets into the list.
        view.Initialize(this);
        _dataViews.Add(view);
        // Gives the view its entries now, without waiting for a change.
        view.Update(_entries);
        return this;
    }

    public Inventory<T> WithDataView<TView>(out TView view) where TView : InventoryDataView<T>, new()
    {
        view = new TView();
        return WithDataView(view);
    }

    public Inventory<T> WithDataView<TResult>(
        Func<IEnumerable<(T Details, long Amount)>, TResult> map,
        out InventoryDataViewQuery<T, TResult> query,
        bool lazyEvaluation = true)
    {
        query = new InventoryDataViewQuery<T, TResult>(map, lazyEvaluation);
        return WithDataView(query);
    }

    internal void RemoveDataView(InventoryDataView<T> view) => _dataViews.Remove(view);

    void UpdateDataViews()
    {
        foreach (var view in _dataViews)
            view.Update(_entries);
    }
}
