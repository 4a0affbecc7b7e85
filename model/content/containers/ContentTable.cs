namespace Corvel.Model.Ged;

using System.Collections;
using System.Collections.ObjectModel;

/// <summary>
/// The records of one kind in a document, in their order, found by id. Whoever reads content cannot change it: only the
/// merger of documents puts records in.
/// </summary>
public sealed class ContentTable<T>(IList<T> records) : ReadOnlyCollection<T>(records), IList where T : class, IGameDataEntry
{
    public ContentTable() : this(new List<T>())
    {
    }

    object? IList.this[int index]
    {
        get => Items[index];
        set => Items[index] = (T)value!;
    }

    public T? Find(string id)
    {
        foreach (var record in Items)
        {
            if (record.Id == id) return record;
        }
        return null;
    }

    public T Get(string id, string failure) => Find(id) ?? throw new InvalidOperationException(failure);

    public List<T> FindAll(Func<T, bool> fits) => [.. Items.Where(fits)];

    int IList.Add(object? record)
    {
        Items.Add((T)record!);
        return Items.Count - 1;
    }
}
