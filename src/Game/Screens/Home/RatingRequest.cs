namespace Keepfall.Game;

/// <summary>Asks the player to rate the game: once on a device, and only where the channel has a page for it.</summary>
static class RatingRequest
{
    const int Title = 239, Question = 240, Addresses = 241;
    const string Asked = "isNeedScore";

    public static void AskOnce()
    {
        var entries = Language.Get(Addresses).Split('|').Select(static entry => entry.Split(',', 2));
        if (Settings.Int(Asked) != 0 || entries.FirstOrDefault(static entry => entry[0] == VServer.GetAppChannelId()) is not [_, var address]) return;
        FreeMoment.Await(ZUITool.instance!, ByItself.Rating, () =>
        {
            if (Settings.Int(Asked) != 0) return;
            ZUITool.instance?.OpenSecondRightDialog(Language.Get(Title), Language.Get(Question), () => ZUITool.OpenURL(address),
                richText: false, rightText: "进行评价");
            Settings.Set(Asked, 1);
            Settings.Save();
        });
    }
}
