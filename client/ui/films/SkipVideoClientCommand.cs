/*
 * Asks to skip a film; its type alone passes VideoClientCommandFilter.
 */
namespace Corvel.UI;

public sealed class SkipVideoClientCommand : IClientCommand;
