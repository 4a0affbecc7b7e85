namespace Corvel.UI;

/// <summary>Knows what a long list shows.</summary>
public interface CorvelScrollListProvider
{
    int ItemCount { get; }

    /// <summary>Shows the item with this index in a view.</summary>
    void SetupChildAt(int index, Rectangle item);
}
