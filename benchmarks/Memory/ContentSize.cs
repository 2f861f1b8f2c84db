/*
 * Opens the project's content and sums the lengths of the opened bundles, in millions of bytes,
 * against a limit of 150.
 */
using Keepfall.ContentBuilder;
using Keepfall.Engine;

namespace Keepfall.Bench;

/// <summary>Megabytes of all built bundles.</summary>
sealed class ContentSize : IFigure
{
    public double Limit => 150;

    public double Measure()
    {
        ProjectContent.Open(_ => { });
        return Assets.Opened.Sum(bundle => bundle.Length) / 1e6;
    }
}
