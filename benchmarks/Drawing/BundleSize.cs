using Keepfall.ContentBuilder;
using Keepfall.Engine;

namespace Keepfall.Bench;

/// <summary>The built bundles against what they would take with raw pages.</summary>
sealed class BundleSize : IFigure
{
    public double Limit => .25;

    public double Measure()
    {
        ProjectContent.Open(_ => { });
        var stored = Assets.Opened.Sum(bundle => bundle.Length);
        var saved = Assets.Opened.SelectMany(bundle => bundle.Pages).Sum(page => page.Width * page.Height * 4L - page.StoredLength);
        return (double)stored / (stored + saved);
    }
}
