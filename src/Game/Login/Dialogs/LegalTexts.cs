/*
 * Holds the texts as constants and builds web addresses from the paths. The raw strings lose the
 * indentation of their closing quotes, so the players see lines without leading spaces.
 */
namespace Keepfall.Game;

/// <summary>The agreements and notices, for dialogs and for the web pages of the local server.</summary>
public static class LegalTexts
{
    /// <summary>
    /// Page joins these to the site's address without adding a separator, so the slash in front
    /// matters.
    /// </summary>
    public const string TermsPath = "/tos/", PrivacyPath = "/privacy/", KitsPath = "/sdk/";

    public const string Terms = """
        用户协议
        一、服务：本游戏免费提供。账号和进度保存在你所连接的服务器上；没有加入别人的服务器时，它就运行在这台电脑里。
        二、账号：请保管好存档文件夹，拿到它的人就能使用你的账号。
        三、行为：昵称和发言不得辱骂、欺骗或冒充他人。服务器的主人可以移除这样的内容。
        四、虚拟物品：游戏里的货币和物品不能兑换成钱。收银台只收游戏送的钱，不收真钱。
        """;

    /// <summary>
    /// The numbering goes on from Terms, which ends at four. Adding a clause there means
    /// renumbering here. The dialogs show the two halves in separate labels.
    /// </summary>
    public const string TermsContinued = """
        五、知识产权：游戏的代码、图画和声音归各自的作者所有，第三方素材的许可见随附的说明文件。
        六、终止：你可以随时停止游戏，也可以在隐私设置中注销账号。
        """;

    public const string Privacy = """
        隐私政策（2021-11-10）
        一、服务器保存你的账号编号、昵称、游戏进度，以及你自愿绑定的手机号。
        二、登录时，游戏会把设备信息发给你所连接的服务器，服务器不保存它们。
        三、只有服务器要求时才需要实名认证。姓名和证件号只用于当次校验，不保存，也不写入日志。
        四、使用统计只写入这台电脑上的日志文件，不会发给任何人。
        五、你可以在隐私设置中注销账号；15天后，账号的数据会被清除。
        """;

    public const string Kits = """
        第三方及关联SDK目录
        电脑版不包含任何第三方的账号、支付、广告或统计SDK。
        """;

    public const string AgeNotice = """
        一、本游戏是一款搭建城堡、操控英雄对战的休闲游戏，适合12周岁及以上的玩家。建议未成年人在家长的陪伴下游玩。
        二、游戏的画面是卡通风格，人物和故事都是虚构的。玩法需要一些思考和手眼配合。
        三、游戏不收取任何费用。本机服务器不限制游玩时间，请家长和孩子约定每天的时长，并注意休息。
        """;

    /// <summary>The address of a page on the maker's web site.</summary>
    public static string Page(string path) => Settings.Text("website") + path;
}
