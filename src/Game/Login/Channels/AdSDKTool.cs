namespace Keepfall.Game;

/// <summary>The bridge to the advert kit. In a routine: <c>var ad = new AdSDKTool.ADRequest(); yield return ad;</c> then reward on code 0.</summary>
public sealed class AdSDKTool : QelSingleton<AdSDKTool>
{
    const int Refused = -1, Closed = -2;

    public static void AskAD(string str) => HostClass.Adverts.Call("AskAD", str);

    public void AdDidLoad(string _) => Log.Info("广告物料加载成功");

    public void DidFailWithError(string _) => Log.Error("广告物料加载失败");

    public void AdDidDownLoadVideo(string _) => Log.Info("广告缓存成功");

    public void AdViewRenderSuccess(string _) => Log.Info("广告渲染成功");

    public void AdViewRenderFail(string _) => Log.Error("广告渲染失败");

    public void VideoAdDidVisible(string _)
    {
        ZUITool.instance?.HiddenStatusMask();
        Log.Info("广告播放");
    }

    public void VideoAdDidClick(string _) => Log.Info("广告点击");

    public void AdDidPlayFinish(string error)
    {
        if (error.Length > 0) Log.Error("广告播放报错");
        else Log.Info("广告播放结束");
    }

    public void AdServerRewardDidSucceed(string isCan)
    {
        var granted = isCan == "1";
        Log.Info(granted ? "发放奖励" : "不能发放奖励");
        ADRequest.Complate(granted ? 0 : Refused, granted ? "" : "不能发放奖励");
    }

    public void VideoAdDidClose(string _)
    {
        Log.Info("广告关闭");
        ADRequest.Complate(Closed, "广告关闭");
    }

    /// <summary>Shows an advert when it is created, and completes with its result. It has no time-out.</summary>
    public sealed class ADRequest : IWait
    {
        public ADRequest()
        {
            current = this;
            AskAD("");
        }

        /// <summary>The newest request, which gets all answers.</summary>
        public static ADRequest? current { get; private set; }

        /// <summary>0 if the player gets the reward, -1 if it was refused, -2 if the advert was closed.</summary>
        public int code { get; private set; }

        public string msg { get; private set; } = "";

        public bool complate { get; private set; }

        public bool KeepWaiting => !complate;

        public static void Complate(int code, string msg)
        {
            if (current is not { } request) return;
            request.code = code;
            request.msg = msg;
            request.complate = true;
        }
    }
}
