using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Clicks every help button that can be reached: each must explain something.</summary>
sealed class HelpButtons(GameHost game)
{
    const string Picture = "icon-help";

    /// <summary>What a button says that nobody has given an explanation.</summary>
    const string Missing = "功能未完成";

    /// <summary>Seconds in which an explanation opens, and closes again.</summary>
    const double Patience = 3;

    /// <summary>The paths of those that were tried.</summary>
    readonly HashSet<string> tried = [];

    public async Task Try()
    {
        while (Next() is { } button)
        {
            tried.Add(button.Path);
            var before = new Sight().Labels.ToHashSet();
            await game.Hand.Click(new Sight().Reach(button)!.Value);
            if (!await game.Within(Patience, () => News().Any())) throw new StepFailedException($"{button.Path} explains nothing");
            if (News().Any(static label => label.PlainText == Missing)) throw new StepFailedException($"{button.Path} says {Missing}");
            // What lies over the button is closed; tips and toasts go by themselves.
            if (new Sight().Reach(button) is null) await game.Hand.Press([Key.Escape]);
            await game.Within(Patience, () => new Sight().Reach(button) is not null);

            IEnumerable<Label> News() => new Sight().Labels.Where(label => !before.Contains(label));
        }
    }

    SceneObject? Next()
    {
        var sight = new Sight();
        return sight.Controls.Where(static control => control.FindAllBelow<Image>().Exists(static image => image.Sprite?.Name == Picture))
            .FirstOrDefault(control => !tried.Contains(control.Path) && sight.Reach(control) is not null);
    }
}
