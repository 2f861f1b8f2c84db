/*
 * Checks the account service through the client's own calls: how a request is signed and dated,
 * which secrets and tokens it accepts, and how phone codes, binding and deletion behave. Helpers
 * such as SignIn, Redeem and Refusal send a request and hand back its message, where an empty text
 * means success. Rules that depend on time are reached by moving the server's clock with Skip
 * instead of waiting. Entry to the game is tested apart, by TryToEnter, which gives 0 when the
 * player gets in.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class UserCentreTests : AccountTest
{
    [Fact]
    public void A_signature_covers_the_flattened_body_in_ordinal_order()
    {
        // The entries of common_params move up to the top level and its own name vanishes; its b
        // replaces the outer 7. Ordinal order puts the capital Z before the small letters, and an
        // empty value still keeps its key.
        var body = new Hashtable { ["appid"] = "i", ["b"] = 7, ["Z"] = "", ["common_params"] = new Hashtable { ["app_version"] = "1.0", ["b"] = "共" } };
        // The MD5 of "Z=&app_version=1.0&appid=i&b=共".
        Assert.Equal("404b513168b6be936f852e40e0efdab2", WXSDKTool.GetMD5Sign(WXSDKTool.Flatten(body)));
    }

    [Theory]
    [InlineData("user_centre_secret", "签名错误")]
    [InlineData("user_centre_id", "未知的应用")]
    public void A_request_of_another_app_is_refused(string setting, string refusal)
    {
        // One setting differs per case, so each refusal belongs to its own check: a wrong secret
        // spoils the signature, a wrong id is not known.
        Settings.Set(setting, "other");
        Assert.Equal(refusal, OneKey("ann:her-secret")["msg"]);
    }

    /// <param name="skipped">Days by which the server's clock was moved.</param>
    /// <param name="sent">Days by which the client's is ahead of this device's.</param>
    [Theory]
    [InlineData(0, 3, false)]
    [InlineData(400, 0, true)]
    [InlineData(400, 400, true)]
    [InlineData(400, -3, false)]
    [InlineData(-400, 0, true)]
    [InlineData(-400, 3, false)]
    public void A_request_is_refused_when_its_time_fits_neither_the_device_nor_the_server(int skipped, int sent, bool isTaken)
    {
        Peers.Server.Skip(TimeSpan.FromDays(skipped));
        // The difference is in seconds and shifts the time the client sends. With the server 400
        // days ahead, 0 fits the device and 400 fits the server, but -3 fits neither.
        GamePara.serverTimeDiff = TimeSpan.FromDays(sent).TotalSeconds;
        Assert.Equal(isTaken ? "" : "请求已过期，请检查设备的时间", OneKey("ann:her-secret")["msg"]);
    }

    [Fact]
    public void Only_its_own_secret_and_tokens_open_an_account()
    {
        SignIn("bob:his-secret");
        // Kept now, because the next sign-in replaces Hub.token with ann's.
        var bobs = Hub.token;
        SignIn();
        Assert.Equal("账号验证失败", OneKey("ann:a-guess")["msg"]);
        Assert.Equal("ann", Send(UserCentreCall.TokenLogin, []).GetVal<Hashtable>("data").GetVal("openid", ""));
        // Putting ann's name into bob's token must not make it a token of hers.
        Assert.StartsWith("登录已失效", Refusal(UserCentreCall.TokenLogin, [], bobs.Replace("bob", "ann")));
        Assert.Equal(0, TryToEnter());
        foreach (var token in new[] { bobs, "", VServer.TestToken })
        {
            // Ann has just entered with her own token, so a refusal here comes from the token
            // alone.
            Hub.token = token;
            Assert.NotEqual(0, TryToEnter());
        }
    }

    [Fact]
    public void An_address_gets_few_phone_codes_and_new_accounts_at_once()
    {
        // Each request names another phone number, so what runs out after five is the allowance of
        // the address and not that of one number.
        Assert.Equal(5, Granted(8, number => Refusal(UserCentreCall.GetVerifyCode, new() { ["phone_number"] = $"1380013800{number}", ["scene"] = 1 })));
        Assert.Equal(30, Granted(33, number => (string)OneKey($"new{number}:secret")["msg"]!));
        // An account that already exists can still sign in after the limit on new ones is reached;
        // an hour later new ones are possible again.
        Assert.Equal("", OneKey("new1:secret")["msg"]);
        Peers.Server.Skip(TimeSpan.FromHours(1));
        Assert.Equal("", OneKey("later:secret")["msg"]);

        // An empty message counts as granted.
        static int Granted(int asked, Func<int, string> ask) => Enumerable.Range(0, asked).Count(number => ask(number).Length == 0);
    }

    /// <summary>
    /// Four wrong guesses and four minutes leave the code usable. A fifth wrong guess, a sixth
    /// minute or a code asked for binding instead of login each make it useless.
    /// </summary>
    [Theory]
    [InlineData(AuthCodeDialog.ForLogin, 4, 4, true)]
    [InlineData(AuthCodeDialog.ForLogin, 5, 0, false)]
    [InlineData(AuthCodeDialog.ForLogin, 0, 6, false)]
    [InlineData(AuthCodeDialog.ForBinding, 0, 0, false)]
    public void A_phone_code_works_once_for_its_purpose_within_five_guesses_and_minutes(int scene, int wrongGuesses, int minutes, bool works)
    {
        var code = AskForCode(scene);
        // Asking again at once for the same number and purpose is refused.
        Assert.NotEqual("", Refusal(UserCentreCall.GetVerifyCode, new() { ["phone_number"] = Phone, ["scene"] = scene }));
        for (var i = 0; i < wrongGuesses; i++) Assert.Equal("验证码不正确", Redeem(UserCentreCall.PhoneLogin, "wrong"));
        Peers.Server.Skip(TimeSpan.FromMinutes(minutes));
        Assert.Equal(works, Redeem(UserCentreCall.PhoneLogin, code) == "");
        // Holds in each case: the code was either used up by the line before or already void.
        Assert.StartsWith("验证码已失效", Redeem(UserCentreCall.PhoneLogin, code));
    }

    [Fact]
    public void A_number_binds_to_one_account_and_pays_once()
    {
        SignIn();
        Login();
        // Before a number is bound there is nothing to claim; after the binding the first claim
        // pays and the next is refused.
        Assert.NotEqual(0, Wait(Hub.manager.Invok("LockWeskelPhone")).Code);
        Assert.Equal("", Redeem(UserCentreCall.PhoneBind, AskForCode(AuthCodeDialog.ForBinding)));
        var paid = Wait(Hub.manager.Invok("LockWeskelPhone"));
        // The home screen offers this.
        Assert.Equal((0, Tables.Parameters.Text("bangding_jiangli")), (paid.Code, $"{ItemId.Gem},{((Hashtable)paid.Value!)["gem"]}"));
        Assert.NotEqual(0, Wait(Hub.manager.Invok("LockWeskelPhone")).Code);

        SignIn("bob:his-secret");
        Assert.Equal("这个手机号已经绑定了别的账号", Redeem(UserCentreCall.PhoneBind, AskForCode(AuthCodeDialog.ForBinding)));
    }

    [Fact]
    public void A_deletion_bars_the_account_and_then_erases_it()
    {
        SignIn();
        Login();
        Assert.Equal("", Redeem(UserCentreCall.PhoneBind, AskForCode(AuthCodeDialog.ForBinding)));
        var player = Hub.userId;
        Assert.Equal("", Refusal(UserCentreCall.CloseAccount, []));
        Hub.manager.Close();
        Hub.manager.Close2();
        // Closing the client is not enough: the server must have noticed it before its clock is
        // moved.
        Until(() => !Peers.Server.Transact(realm => realm.GetPlayer(player).IsOnline), "the end of the connection");
        Peers.Server.Skip(TimeSpan.FromDays(14));
        Assert.Equal(5, TryToEnter());
        // The rows must still exist after 14 days of waiting, or the zero counts on day 15 would
        // prove nothing.
        Assert.NotEqual(0, Rows("records WHERE owner = " + player));

        Peers.Server.Skip(TimeSpan.FromDays(1));
        Assert.StartsWith("登录已失效", Refusal(UserCentreCall.TokenLogin, []));
        Assert.All(["records WHERE owner = " + player, "identities", "secrets WHERE account = 'ann'", "players WHERE name = 'Ann'"],
            rows => Assert.Equal(0, Rows(rows)));

        int Rows(string from) => Peers.Server.Transact(realm => realm.Database.Value<int>("SELECT count(*) FROM " + from));
    }

    [Fact]
    public void Nothing_secret_is_logged()
    {
        SignIn();
        Send(UserCentreCall.TokenLogin, []);
        Login();
        // The calls from here on carry a code, a name, an identity number and a provider's
        // certificate, each of which is looked for in the log below.
        var code = AskForCode(AuthCodeDialog.ForBinding);
        Redeem(UserCentreCall.PhoneBind, code);
        Send(UserCentreCall.CheckId, new() { ["name"] = "安小安", ["id_num"] = "11010519491231002X" });
        Send(UserCentreCall.ThirdLogin, new() { ["certificate"] = "a-provider-code" });
        Send(UserCentreCall.TokenLogin, []);

        var log = string.Join('\n', Logged);
        // Shows that the requests did reach the log, without which the missing secrets would mean
        // little.
        Assert.Contains(UserCentreCall.PhoneBind.Path, log);
        // The token is kept in Secrets and must not appear in Settings as well.
        Assert.Equal((Hub.token, false), (Secrets.Text(WXSDKTool.TokenKey), Settings.Has(WXSDKTool.TokenKey)));
        Assert.All([Hub.token, "her-secret", $"\"{code}\"", Phone, "安小安", "11010519491231002X",
            "a-provider-code", Settings.Text("user_centre_secret"), Peers.Options.Key],
            secret => Assert.DoesNotContain(secret, log));
    }
}
