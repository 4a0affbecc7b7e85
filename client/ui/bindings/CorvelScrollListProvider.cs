namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Knows what a long list shows.</summary>
public interface CorvelScrollListProvider
{
    int ItemCount { get; }

    /// <summary>Shows the item with this index in a view.</summary>
    void SetupChildAt(int index, Rectangle item);
}
