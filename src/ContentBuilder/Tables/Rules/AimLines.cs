using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The aim line of a thrown shot has the speed and gravity with which the shot flies.</summary>
public sealed class AimLines : ITableRule
{
    public void Check(TableSet tables)
    {
        var shots = tables.By("nfarrow");
        foreach (var skill in tables["skilltemp"].Where(skill => skill.Number("assisttype") == (int)AssistType.Curve))
        {
            if (shots.GetValueOrDefault("JS_" + skill.Text("id")) is not { IsReadable: true } shot) continue;
            var flight = $"{shot.Text("speed")},{shot.Text("gravity")},";
            if (!skill.Text("assistdata").StartsWith(flight, StringComparison.Ordinal))
                skill.Error($"assistdata must begin with {flight} the speed and gravity of {shot.Text("id")}");
        }
    }
}
