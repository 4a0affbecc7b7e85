namespace Corvel.Model.Battle.Common;

/// <summary>
/// Puts the highest entries of a short list first. How equal entries end up decides who draws the first critical roll, so
/// it is part of the rules: in a list of three, two equal ones change places when the third overtakes them.
/// </summary>
static class PrioritySort
{
    /// <param name="priority">Compares as usual: positive when the first argument is the higher one.</param>
    public static void SortHighestFirst<T>(List<T> list, IComparer<T> priority)
    {
        if (list.Count == 3)
        {
            SwapIfHigher(list, priority, 0, 1);
            SwapIfHigher(list, priority, 0, 2);
            SwapIfHigher(list, priority, 1, 2);
            return;
        }

        for (var i = 1; i < list.Count; i++)
        {
            var entry = list[i];
            var position = i;
            for (; position > 0 && priority.Compare(entry, list[position - 1]) > 0; position--)
                list[position] = list[position - 1];
            list[position] = entry;
        }
    }

    static void SwapIfHigher<T>(List<T> list, IComparer<T> priority, int first, int second)
    {
        if (priority.Compare(list[second], list[first]) > 0) (list[first], list[second]) = (list[second], list[first]);
    }
}
