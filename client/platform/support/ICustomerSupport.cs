namespace Corvel.Common;

/// <summary>The desk to which players write. Where none is registered, no screen offers to write to it.</summary>
public interface ICustomerSupport
{
    /// <param name="fields">What the desk should know, see <see cref="HelpshiftHelper"/>.</param>
    /// <param name="openingText">The player may go on from there.</param>
    void ShowConversation(IReadOnlyDictionary<string, object> fields, string openingText);
}
