using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;
using SkiaSharp;

namespace Keepfall.Driving;

/// <summary>Draws pictures of a parade scene on one sheet: a row with the whole field, and below it a close-up of each chosen page.</summary>
static class ParadeSheet
{
    const int Columns = 3, Pictures = 6, Gap = 4;

    /// <summary>The scale of close-ups, relative to the window.</summary>
    const float Zoom = 2;

    static readonly SKSizeI Field = new(660, 371), CloseUp = new(660, 480);

    /// <summary>Chooses the pages for the pictures: some shortly after something new appears, and others spread over the time between them.</summary>
    public static List<int> Moments(ParadeReport report)
    {
        const int Delay = 3, LeastGap = 3;
        var last = report.Focus.Count - 1;
        if (last < 0) return [];
        List<int> pages = [];
        foreach (var page in report.Premieres.Select(page => Math.Min(page + Delay, last)))
            if (pages.Count < Pictures - 2 && (pages.Count == 0 || page - pages[^1] >= LeastGap)) pages.Add(page);
        if (pages.Count == 0) pages.Add(Math.Min(last, (int)(report.Act.CastTime / ParadeScene.Beat) + Delay));
        while (pages.Count < Pictures)
        {
            var (from, to) = pages.Zip([.. pages.Skip(1), Math.Max(pages[^1], report.LastSeen)]).MaxBy(static gap => gap.Second - gap.First);
            if (to - from < 2) break;
            pages.Add((from + to) / 2);
            pages.Sort();
        }
        return pages;
    }

    public static List<int> PagesAt(ParadeReport report, float[] seconds) =>
        [.. seconds.Select(static time => (int)MathF.Round(time / ParadeScene.Beat)).Where(page => page >= 0 && page < report.Focus.Count).Order()];

    /// <summary>Plays the scene again to take the pictures. Returns false when there are no pages.</summary>
    public static bool Save(GameHost game, ParadeReport report, List<int> pages, string file)
    {
        if (pages.Count == 0) return false;
        var rows = (pages.Count + Columns - 1) / Columns;
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * (Field.Width + Gap) - Gap, Field.Height + rows * (CloseUp.Height + Gap)));
        sheet.Canvas.Clear(SKColors.Black);
        var (width, height) = (Screen.Width, Screen.Height);
        Screen.Resize((int)(width * Zoom), (int)(height * Zoom));
        var scene = new ParadeScene(report.Act);
        foreach (var (index, page) in pages.Index())
        {
            scene.RunTo(page);
            using var picture = SKImage.FromPixelCopy(new(Screen.Width, Screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), game.TakePicture());
            var place = SKRect.Create(new(index % Columns * (Field.Width + Gap), Field.Height + Gap + index / Columns * (CloseUp.Height + Gap)), CloseUp);
            sheet.Canvas.DrawImage(picture, Around(report.Focus[page]), place, SKSamplingOptions.Default);
            // The field is shown three times, each at the last page of a third of them.
            var third = SKRect.Create(new(index * Columns / pages.Count * (Field.Width + Gap), 0), Field);
            if (index == pages.Count - 1 || (index + 1) * Columns / pages.Count > index * Columns / pages.Count)
                sheet.Canvas.DrawImage(picture, third, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        Screen.Resize(width, height);
        using var pixels = sheet.PeekPixels();
        try
        {
            Files.WriteWhole(file, to => pixels.Encode(to, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StepFailedException($"{file} can't be written: {e.Message}");
        }
        return true;
    }

    static SKRect Around(Vector2 fightPoint)
    {
        var at = NFController.FightPointToScreenPoint(fightPoint.WithZ());
        var left = Math.Clamp((int)at.X - CloseUp.Width / 2, 0, Math.Max(0, Screen.Width - CloseUp.Width));
        var top = Math.Clamp(Screen.Height - (int)at.Y - CloseUp.Height / 2, 0, Math.Max(0, Screen.Height - CloseUp.Height));
        return SKRect.Create(new(left, top), CloseUp);
    }
}
