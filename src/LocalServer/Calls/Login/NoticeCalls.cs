namespace Keepfall.LocalServer;

static class NoticeCalls
{
    /// <summary>The pictures' addresses lie on the login server, however the client reaches it.</summary>
    [Call]
    static object GetPopWindow(Player player)
    {
        var today = player.Today.ToDateTime(default);
        return player.Get<PictureNotices>().Take().Select(name => new
        {
            image_url = $"{NoticeHost.Root}/{name}",
            jump_url = "",
            starttime = today,
            endtime = today.AddDays(1),
        });
    }
}
