namespace Orlend.Sdk.StateManagement;

using System.Text.RegularExpressions;

/// <summary>Knows which links lead where.</summary>
sealed class StateRouter
{
    readonly List<(Regex Template, string[] TargetPath)> _routes = [];

    public void AddRoute(string routeTemplate, string[] targetPath) => _routes.Add((new Regex(routeTemplate), targetPath));

    /// <summary>The first route whose template matches, with what the template's groups captured.</summary>
    public StateRouting? FindRoute(string link)
    {
        foreach (var (template, targetPath) in _routes)
        {
            var match = template.Match(link);
            if (match.Success)
                return new(match.Groups.Values.ToDictionary(group => group.Name, group => group.Value), targetPath);
        }
        return null;
    }

    public void ValidateRoutes(StateMachine stateMachine)
    {
        if (_routes.Count == 0) return;
        var definitions = stateMachine.GetTransitions(withTypes: false).ToArray();
        foreach (var (_, targetPath) in _routes)
            ValidateRoute(targetPath, definitions, stateMachine);
    }

    static void ValidateRoute(string[] targetPath, TransitionDefinition[] definitions, StateMachine machine)
    {
        if (targetPath.Length == 0) throw new InvalidOperationException("Route contains no states");
        var first = machine.FindState(targetPath[0])
            ?? throw new InvalidOperationException("The route contains unknown state id " + targetPath[0]);

        if (first.Nested && targetPath.Length == 1)
        {
            if (definitions.Count(definition => definition.FromState is null && definition.ToState.Id == first.Id) != 1)
                throw new InvalidOperationException(
                    $"The state graph must define wildcard transition to {first.Id} to support the defined route");
            return;
        }
        if (first.Nested) throw new InvalidOperationException("The route path may not start with an INestedState");

        foreach (var (from, to) in targetPath.Zip(targetPath.Skip(1)))
        {
            if (definitions.Count(definition => definition.FromState?.Id == from && definition.ToState.Id == to) != 1)
                throw new InvalidOperationException(
                    $"The state graph does not contain transition {from} -> {to}, which the route defines");
        }
    }
}
